import type { KeyboardEvent, SyntheticEvent } from 'react';

const stop = (event: SyntheticEvent) => event.stopPropagation();

/** Makes a control ignore all input. The browser's `disabled` would also take away its focus and its tooltip. */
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

/**
 * Props of a control. If it is `disabled` and has a title that says why, it stays focusable so that everybody can read
 * that.
 */
export const offControl = <Props extends Control>(props: Props) =>
  props.disabled && props.title ? { ...props, ...OFF } : props;
