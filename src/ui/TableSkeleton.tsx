import { Skeleton } from './Skeleton';
import { upTo } from './upTo';

interface TableSkeletonProps {
  readonly columns: number;
  readonly rows: number;
  /** Tells screen readers what is loading. */
  readonly label?: string;
}

/** Placeholder rows as high as the real ones, so that nothing jumps. */
export function TableSkeleton({ columns, rows, label }: TableSkeletonProps) {
  return upTo(rows).map((row) => (
    <tr key={row}>
      {upTo(columns).map((column) => (
        <td key={column} className={column > 0 ? 'r' : undefined}>
          {row + column === 0 && label && <span className="vh">{label}</span>}
          <Skeleton width={column > 0 ? '48px' : '72px'} />
        </td>
      ))}
    </tr>
  ));
}
