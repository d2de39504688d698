import { Skeleton } from './Skeleton';
import { upTo } from './upTo';

interface TableSkeletonProps {
  readonly columns: number;
  readonly rows: number;
}

/** Rows as high as the ones that are being loaded, so that nothing jumps. */
export function TableSkeleton({ columns, rows }: TableSkeletonProps) {
  return upTo(rows).map((row) => (
    <tr key={row}>
      {upTo(columns).map((column) => (
        <td key={column} className={column > 0 ? 'r' : undefined}>
          <Skeleton width={column > 0 ? '48px' : '72px'} />
        </td>
      ))}
    </tr>
  ));
}
