import { type ComponentType, memo } from 'react';
import { classes } from './classes';

/** Any line icon: Lucide's, or one of our own on the same grid of 24 units. */
export type Drawing = ComponentType<{ readonly className?: string }>;

interface IconProps {
  readonly of: Drawing;
  readonly size?: 's' | 'm' | 'l';
  readonly className?: string;
}

/** Decoration beside a text or in a control that has a name: screen readers skip it. */
export const Icon = memo(function Icon({ of: Drawn, size = 'm', className }: IconProps) {
  return <Drawn className={classes('i', size !== 'm' && size, className)} />;
});
