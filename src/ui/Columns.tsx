import type { ReactNode } from 'react';
import './columns.css';

interface ColumnsProps {
  /** `Panel`s. */
  readonly children: ReactNode;
}

/** Eight equal columns across the screen, so that the lines between panels meet those between the figures above. */
export function Columns({ children }: ColumnsProps) {
  return <div className="plate columns">{children}</div>;
}
