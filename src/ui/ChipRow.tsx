import type { ReactNode } from 'react';
import './chipRow.css';

interface ChipRowProps {
  /** `Chips`, one group or several, and what names them. */
  readonly children: ReactNode;
  /** Links and buttons at the right end. */
  readonly end?: ReactNode;
}

/** Chips in a row of their own, between the head of a list and the list. */
export function ChipRow({ children, end }: ChipRowProps) {
  return (
    <div className="chip-row">
      {children}
      {end && <div className="end row">{end}</div>}
    </div>
  );
}
