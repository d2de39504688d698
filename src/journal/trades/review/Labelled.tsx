import type { ReactNode } from 'react';

interface LabelledProps {
  readonly label: string;
  /** At the end of the label's line. */
  readonly end?: ReactNode;
  /** Has the label as its name by itself. */
  readonly children: ReactNode;
}

export function Labelled({ label, end, children }: LabelledProps) {
  return (
    <div className="labelled">
      <div className="row lab">
        <span aria-hidden="true">{label}</span>
        {end && <span className="end n">{end}</span>}
      </div>
      {children}
    </div>
  );
}
