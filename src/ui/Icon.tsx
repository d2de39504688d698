import { type ComponentType, memo } from 'react';
import { classes } from './classes';

/** Any line icon: one from Lucide, or our own on the same grid of 24 units. */
export type Drawing = ComponentType<{ readonly className?: string }>;

interface IconProps {
  readonly of: Drawing;
  readonly size?: 's' | 'm' | 'l';
  readonly className?: string;
}

/** Decorative: screen readers skip it, so the text or control around it needs a name. */
export const Icon = memo(function Icon({ of: Drawn, size = 'm', className }: IconProps) {
  return <Drawn className={classes('i', size !== 'm' && size, className)} />;
});
