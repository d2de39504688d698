import type { ReactNode } from 'react';

interface LabelledProps {
  readonly label: string;
  /** Shown at the end of the label's line. */
  readonly end?: ReactNode;
  /** Needs a name of its own, because the label is hidden from screen readers. */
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
