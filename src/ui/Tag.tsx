import type { ReactNode } from 'react';
import { classes } from './classes';

interface TagProps {
  readonly tone?: 'bull' | 'bear' | 'warn' | 'brand';
  readonly outlined?: boolean;
  readonly children: ReactNode;
}

/** A short word. Its text has to be in capitals already. */
export function Tag({ tone, outlined, children }: TagProps) {
  return <span className={classes('tag', tone, outlined && 'line')}>{children}</span>;
}
