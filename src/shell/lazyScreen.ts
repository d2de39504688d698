import { type ComponentType, lazy } from 'react';
import { ScreenUnavailable } from './ScreenUnavailable';

/** A screen whose code is loaded when it is first opened. */
export function lazyScreen<Props extends object>(load: () => Promise<{ readonly default: ComponentType<Props> }>) {
  return lazy(() =>
    load().catch((error: unknown): { readonly default: ComponentType<Props> } => {
      console.error('[lazyScreen] the code of a screen did not load:', error);
      return { default: ScreenUnavailable };
    }),
  );
}
