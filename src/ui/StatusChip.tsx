import type { ReactNode } from 'react';
import { classes } from './classes';
import { Dot } from './Dot';
import type { Tone } from './tone';
import './statusChip.css';

interface StatusChipProps {
  readonly tone: Tone;
  /** Tooltip that explains the state. */
  readonly title?: string;
  /** One word: RUNNING. */
  readonly children: ReactNode;
}

/** State of something that runs by itself, such as a bot. */
export function StatusChip({ tone, title, children }: StatusChipProps) {
  return (
    <span className={classes('status-chip', tone)} title={title}>
      <Dot tone={tone} />
      {children}
    </span>
  );
}
