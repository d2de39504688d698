import type { ReactNode } from 'react';

interface TableMessageProps {
  readonly columns: number;
  readonly children: ReactNode;
}

/** One line in place of the rows: nothing there, or not loaded, with a button to try again. */
export function TableMessage({ columns, children }: TableMessageProps) {
  return (
    <tr className="message">
      <td colSpan={columns}>{children}</td>
    </tr>
  );
}
