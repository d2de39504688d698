import type { CSSProperties } from 'react';
import { classes } from './classes';
import { Skeleton } from './Skeleton';
import { upTo } from './upTo';

interface SkeletonTextProps {
  readonly lines?: number;
  readonly className?: string;
  readonly style?: CSSProperties;
}

/** Placeholder for a paragraph that is loading. Its last line is shorter. */
export function SkeletonText({ lines = 3, className, style }: SkeletonTextProps) {
  return (
    <div className={classes('skeleton-text', className)} style={style} aria-hidden="true">
      {upTo(lines).map((line) => (
        <Skeleton key={line} width={line === lines - 1 ? '58%' : '100%'} />
      ))}
    </div>
  );
}
