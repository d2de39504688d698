import { Skeleton } from './Skeleton';
import { upTo } from './upTo';

/** Placeholder for a paragraph that is loading. Its last line is shorter. */
export function SkeletonText({ lines = 3 }: { readonly lines?: number }) {
  return (
    <div className="skeleton-text" aria-hidden="true">
      {upTo(lines).map((line) => (
        <Skeleton key={line} width={line === lines - 1 ? '58%' : '100%'} />
      ))}
    </div>
  );
}
