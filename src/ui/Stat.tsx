/*
 * Puts a label before its figure in one block, where size `l` adds a class and the default `m`
 * adds none.
 */
import type { ReactNode } from 'react';
import { classes } from './classes';

interface StatProps {
  readonly label: ReactNode;
  readonly children: ReactNode;
  readonly size?: 'm' | 'l';
}

/** A label above its figure. */
export function Stat({ label, children, size = 'm' }: StatProps) {
  return (
    <div className={classes('stat', size === 'l' && 'l')}>
      <span className="lab">{label}</span>
      <span className="v">{children}</span>
    </div>
  );
}
