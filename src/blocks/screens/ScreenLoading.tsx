import { Skeleton } from '#ui/Skeleton';
import './screenLoading.css';

/** Placeholder for a screen whose code is loading. Appears only if that takes a while. */
export function ScreenLoading() {
  return (
    <div className="screen-loading" aria-busy="true">
      <Skeleton width="12%" />
      <Skeleton width="38%" />
      <Skeleton width="26%" />
    </div>
  );
}
