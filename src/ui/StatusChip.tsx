import type { ReactNode } from 'react';
import { classes } from './classes';
import { Dot } from './Dot';
import type { Tone } from './tone';
import './statusChip.css';

interface StatusChipProps {
  readonly tone: Tone;
  /** What the state means, as a tooltip. */
  readonly title?: string;
  /** One word: RUNNING. */
  readonly children: ReactNode;
}

/** How something that runs by itself is doing. */
export function StatusChip({ tone, title, children }: StatusChipProps) {
  return (
    <span className={classes('status-chip', tone)} title={title}>
      <Dot tone={tone} />
      {children}
    </span>
  );
}
