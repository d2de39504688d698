import { Skeleton } from './Skeleton';

interface TableSkeletonProps {
  readonly columns: number;
  readonly rows: number;
}

const upTo = (count: number) => [...Array(count).keys()];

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
