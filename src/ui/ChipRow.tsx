import type { ReactNode } from 'react';
import './chipRow.css';

interface ChipRowProps {
  /** One or several `Chips`, with texts that name them. */
  readonly children: ReactNode;
  /** Links and buttons at the right end. */
  readonly end?: ReactNode;
}

/** Row of filter chips between the head of a list and the list. */
export function ChipRow({ children, end }: ChipRowProps) {
  return (
    <div className="chip-row fades">
      {children}
      {end && <div className="end row">{end}</div>}
    </div>
  );
}
