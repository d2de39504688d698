import type { KeyboardEvent, SyntheticEvent } from 'react';

const stop = (event: SyntheticEvent) => event.stopPropagation();

/**
 * What makes a button hear nothing without the browser's `disabled`, which would take away its focus and its tooltip:
 * for one that is busy, and for one that tells in its title why it is off.
 */
export const OFF_BUTTON = {
  'aria-disabled': true,
  onPointerDownCapture: stop,
  onMouseDownCapture: stop,
  onKeyDownCapture: (event: KeyboardEvent) => {
    if (event.key !== 'Tab' && event.key !== 'Escape') event.stopPropagation();
  },
  onClickCapture: (event: SyntheticEvent) => {
    event.preventDefault();
    event.stopPropagation();
  },
} as const;
