import type { ReactNode } from 'react';
import { Columns } from '#ui/Columns';
import './periodFrame.css';

interface PeriodFrameProps {
  /** The content still belongs to another period or filter: it can't be pressed, and fades when loading takes long. */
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
