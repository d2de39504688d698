import type { ReactNode } from 'react';
import './panelRow.css';

interface PanelRowProps {
  /** Panels that share the row by their `span`. */
  readonly children: ReactNode;
}

/** Row of panels that widen to fill it when some of them are missing. */
export function PanelRow({ children }: PanelRowProps) {
  return <div className="plate panel-row">{children}</div>;
}
