import type { Ref } from 'react';
import './longTable.css';

interface LongTableGapProps {
  readonly height?: number;
  readonly ref?: Ref<HTMLTableRowElement>;
}

/**
 * Marks the table for the sheet, before its first row is measured: `wide` has more than three columns, and none with a
 * width of its own. If the sheet found that out with `:has`, a browser would look at all cells of the page again whenever
 * something comes or goes.
 */
function markTable(cell: HTMLTableCellElement): () => void {
  const table = cell.closest('table');
  const isWide = table?.querySelector('th:nth-child(4)') && !table.querySelector('col');
  table?.setAttribute('data-long', isWide ? 'wide' : '');
  return () => table?.removeAttribute('data-long');
}

/** Stands for the rows that are left out, and without a height for the place where they begin. */
export function LongTableGap({ height = 0, ref }: LongTableGapProps) {
  return (
    // biome-ignore lint/a11y/noAriaHiddenOnFocusable: a row of a plain table takes no focus
    <tr ref={ref} className="long-table-gap" aria-hidden="true">
      <td ref={height === 0 ? markTable : undefined} style={{ height }} />
    </tr>
  );
}
