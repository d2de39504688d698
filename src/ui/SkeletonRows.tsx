import { classes } from './classes';
import { upTo } from './upTo';

interface SkeletonRowsProps {
  readonly rows?: number;
  readonly rowHeight?: string | number;
  readonly className?: string;
  /** Tells screen readers what is loading. */
  readonly label?: string;
}

/** Placeholders for the rows of a list that is loading. In a table, use `TableSkeleton`. */
export function SkeletonRows({ rows = 5, rowHeight, className, label }: SkeletonRowsProps) {
  return (
    <ul className={classes('skeleton-rows', className)} aria-busy="true" aria-label={label}>
      {upTo(rows).map((row) => (
        <li key={row} className="skeleton skeleton-row" style={{ height: rowHeight }} aria-hidden="true" />
      ))}
    </ul>
  );
}
