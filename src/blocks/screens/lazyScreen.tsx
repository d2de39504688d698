import type { ComponentType, ReactNode } from 'react';
import { lazyPart } from '#ui/lazyPart';
import { Skeleton } from '#ui/Skeleton';
import { ScreenUnavailable } from './ScreenUnavailable';
import './screenLoading.css';

/** Placeholder for a screen whose code is loading. Appears only if that takes a while. */
function ScreenLoading() {
  return (
    <div className="screen-loading" aria-busy="true">
      <Skeleton width="12%" />
      <Skeleton width="38%" />
      <Skeleton width="26%" />
    </div>
  );
}

/** A screen whose code is loaded when it is first opened. */
export const lazyScreen = <Props extends object>(
  load: () => Promise<{ readonly default: ComponentType<Props> }>,
  Placeholder: () => ReactNode = ScreenLoading,
) => lazyPart(load, Placeholder, ScreenUnavailable);
