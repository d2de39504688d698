import type { Ref } from 'react';
import './longTable.css';

interface LongTableGapProps {
  readonly height?: number;
  readonly ref?: Ref<HTMLTableRowElement>;
}

/**
 * Marks the table for the stylesheet before its first row is measured: `wide` has more than three columns and no widths
 * set with `col`. With `:has` instead, browsers would check all cells of the page whenever a row is added or removed.
 */
function markTable(cell: HTMLTableCellElement): () => void {
  const table = cell.closest('table');
  const isWide = table?.querySelector('th:nth-child(4)') && !table.querySelector('col');
  table?.setAttribute('data-long', isWide ? 'wide' : '');
  return () => table?.removeAttribute('data-long');
}

/** Spacer for rows that are not rendered. Without a height it marks where the rows begin. */
export function LongTableGap({ height = 0, ref }: LongTableGapProps) {
  return (
    // biome-ignore lint/a11y/noAriaHiddenOnFocusable: a row of a plain table takes no focus
    <tr ref={ref} className="long-table-gap" aria-hidden="true">
      <td ref={height === 0 ? markTable : undefined} style={{ height }} />
    </tr>
  );
}
