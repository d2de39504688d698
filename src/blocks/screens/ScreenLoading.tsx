import { Skeleton } from '#ui/Skeleton';
import './screenLoading.css';

/** Stands where a screen will be while its code is loaded. It shows itself only when that takes a while. */
export function ScreenLoading() {
  return (
    <div className="screen-loading" aria-busy="true">
      <Skeleton width="12%" />
      <Skeleton width="38%" />
      <Skeleton width="26%" />
    </div>
  );
}
