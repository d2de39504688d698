import type { KeyboardEvent, SyntheticEvent } from 'react';

const stop = (event: SyntheticEvent) => event.stopPropagation();

/** Makes a control hear nothing without the browser's `disabled`, which would take away its focus and its tooltip. */
export const OFF = {
  disabled: false,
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

interface Control {
  readonly disabled?: boolean;
  readonly title?: string;
}

/** A control's properties; of one that is off and has a title, which says why, that stays within everybody's reach. */
export const offControl = <Props extends Control>(props: Props) =>
  props.disabled && props.title ? { ...props, ...OFF } : props;
