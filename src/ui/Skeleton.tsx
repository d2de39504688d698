import type { CSSProperties } from 'react';
import { classes } from './classes';

interface SkeletonProps {
  /** About the width of the expected text: "62%". */
  readonly width?: string | number;
  readonly height?: string | number;
  readonly radius?: string | number;
  readonly className?: string;
  readonly style?: CSSProperties;
}

/** Placeholder for a text that is loading. */
export function Skeleton({ width, height = 14, radius, className, style }: SkeletonProps) {
  return (
    <span
      className={classes('skeleton', className)}
      style={{ width, height, borderRadius: radius, ...style }}
      aria-hidden="true"
    />
  );
}
