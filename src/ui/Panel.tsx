import type { ComponentProps, CSSProperties } from 'react';
import { classes } from './classes';

export interface PanelProps extends ComponentProps<'section'> {
  /**
   * Number of `Columns` it takes. On a narrower screen a panel takes the full width; panels with a span of 1, such as
   * single figures, stand four in a row, and two in a row on a phone.
   */
  readonly span: 1 | 2 | 3 | 4 | 5 | 6 | 8;
}

export function Panel({ span, className, ...section }: PanelProps) {
  const style: CSSProperties & Record<'--span', number> = { '--span': span };
  return <section {...section} className={classes(span === 1 && 'single', className)} style={style} />;
}
