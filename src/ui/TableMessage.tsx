import type { ReactNode } from 'react';

interface TableMessageProps {
  readonly columns: number;
  readonly children: ReactNode;
}

/** A line instead of the rows: the table is empty, or not loaded and has a button to retry. */
export function TableMessage({ columns, children }: TableMessageProps) {
  return (
    <tr className="message">
      <td colSpan={columns}>{children}</td>
    </tr>
  );
}
