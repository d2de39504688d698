import type { ReactNode } from 'react';
import './panelRow.css';

interface PanelRowProps {
  /** Panels that share the row by their `span`, as many as are there. */
  readonly children: ReactNode;
}

/** A row of `Columns` without gaps where some of its panels may be missing. */
export function PanelRow({ children }: PanelRowProps) {
  return <div className="plate panel-row">{children}</div>;
}
