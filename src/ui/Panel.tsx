import type { ComponentProps, CSSProperties } from 'react';
import { classes } from './classes';

export interface PanelProps extends ComponentProps<'section'> {
  /**
   * How many of the eight `Columns` it takes. On a narrower screen a panel takes them all; what takes one, like a single
   * figure, has three others beside it, and on a phone one.
   */
  readonly span: 1 | 2 | 3 | 4 | 5 | 6 | 8;
}

export function Panel({ span, className, ...section }: PanelProps) {
  const style: CSSProperties & Record<'--span', number> = { '--span': span };
  return <section {...section} className={classes(span === 1 && 'single', className)} style={style} />;
}
