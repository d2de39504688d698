import type { ReactNode } from 'react';
import { classes } from './classes';
import './sortHead.css';

interface SortHeadProps {
  readonly children: ReactNode;
  /** How the table is sorted by this column; null while it is sorted by another one. */
  readonly order: 'ascending' | 'descending' | null;
  readonly onSort: () => void;
  /** What a press does: "Oldest first". */
  readonly title?: string;
  /** Over a column of figures. */
  readonly right?: boolean;
}

/** The head of a column that the table can be sorted by. */
export function SortHead({ children, order, onSort, title, right }: SortHeadProps) {
  return (
    <th className={classes('sort-head', right && 'r')} aria-sort={order ?? 'none'}>
      <button type="button" title={title} onClick={onSort}>
        {children}{' '}
        <i className={classes('gl', order !== 'ascending' && 'v', order === null && 'idle')} aria-hidden="true" />
      </button>
    </th>
  );
}
