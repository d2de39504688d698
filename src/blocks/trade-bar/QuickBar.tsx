import type { ComponentProps } from 'react';
import { classes } from '#ui/classes';
import { keepFocus } from '#ui/keepFocus';
import './quickBar.css';

interface QuickBarProps extends Omit<ComponentProps<'section'>, 'ref' | 'tabIndex' | 'aria-label'> {
  readonly label: string;
}

/** A row of large buttons to trade with from the chart. Buttons that replace each other belong in a `bar-controls`. */
export const QuickBar = ({ label, className, ...section }: QuickBarProps) => (
  <section {...section} ref={keepFocus} tabIndex={-1} className={classes('rp-bar', className)} aria-label={label} />
);
