import type { ReactNode } from 'react';

interface PanelHeadProps {
  readonly title: ReactNode;
  readonly count?: number;
  /** Filter chips, right after the title. */
  readonly children?: ReactNode;
  /** Links and buttons at the right end. */
  readonly end?: ReactNode;
}

export function PanelHead({ title, count, children, end }: PanelHeadProps) {
  return (
    <header className="head">
      <h2>{title}</h2>
      {count !== undefined && <span className="cnt n">{count}</span>}
      {children}
      {end && <div className="end">{end}</div>}
    </header>
  );
}
