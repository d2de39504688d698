import type { CSSProperties } from 'react';
import { classes } from './classes';

interface SkeletonProps {
  /** About as wide as the text that will stand there: "62%". */
  readonly width?: string | number;
  readonly height?: string | number;
  readonly radius?: string | number;
  readonly className?: string;
  readonly style?: CSSProperties;
}

/** A bar where a text will stand. */
export function Skeleton({ width, height = 14, radius, className, style }: SkeletonProps) {
  return (
    <span
      className={classes('skeleton', className)}
      style={{ width, height, borderRadius: radius, ...style }}
      aria-hidden="true"
    />
  );
}
