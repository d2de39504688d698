import type { Ref } from 'react';
import './longTable.css';

interface LongTableGapProps {
  readonly height?: number;
  readonly ref?: Ref<HTMLTableRowElement>;
}

/** Stands for the rows that are left out, and without a height for the place where they begin. */
export function LongTableGap({ height = 0, ref }: LongTableGapProps) {
  return (
    // biome-ignore lint/a11y/noAriaHiddenOnFocusable: a row of a plain table takes no focus
    <tr ref={ref} className="long-table-gap" aria-hidden="true">
      <td style={{ height }} />
    </tr>
  );
}
