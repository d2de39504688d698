import type { ComponentType, ReactNode } from 'react';
import { lazyPart } from '#ui/lazyPart';
import { ScreenLoading } from './ScreenLoading';
import { ScreenUnavailable } from './ScreenUnavailable';

/** A screen whose code is loaded when it is first opened. */
export const lazyScreen = <Props extends object>(
  load: () => Promise<{ readonly default: ComponentType<Props> }>,
  Placeholder: () => ReactNode = ScreenLoading,
) => lazyPart(load, Placeholder, ScreenUnavailable);
