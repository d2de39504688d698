import type { ReactNode } from 'react';
import { classes } from './classes';
import './sortHead.css';

interface SortHeadProps {
  readonly children: ReactNode;
  /** Direction in which this column sorts the table. Null while the table is sorted by another column. */
  readonly order: 'ascending' | 'descending' | null;
  readonly onSort: () => void;
  /** Tooltip that describes the current order: "Oldest first". */
  readonly title?: string;
  /** Right-aligned, above a column of figures. */
  readonly right?: boolean;
}

/** Head of a column that the table can be sorted by. */
export function SortHead({ children, order, onSort, title, right }: SortHeadProps) {
  return (
    <th className={classes('sort-head', right && 'r')} aria-sort={order ?? 'none'}>
      <button
        type="button"
        title={title}
        onClick={({ currentTarget }) => {
          onSort();
          // The head stays in view, so it may have been pressed far down in the list.
          currentTarget.closest('table')?.tBodies[0]?.rows[0]?.scrollIntoView({ block: 'nearest' });
        }}
      >
        {children}{' '}
        <i className={classes('gl', order !== 'ascending' && 'v', order === null && 'idle')} aria-hidden="true" />
      </button>
    </th>
  );
}
