import type { ReactNode } from 'react';
import { Columns } from '#ui/Columns';
import './periodFrame.css';

interface PeriodFrameProps {
  /** What is shown is still the period before: it can't be pressed, and pales when that takes long. */
  readonly isLate: boolean;
  readonly children: ReactNode;
}

export function PeriodFrame({ isLate, children }: PeriodFrameProps) {
  return (
    <div className="period-frame" inert={isLate} aria-busy={isLate}>
      <Columns>{children}</Columns>
    </div>
  );
}
