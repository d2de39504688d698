import { type RefObject, useState } from 'react';

export interface Fullscreen {
  readonly isOn: boolean;
  /** The browser refused, so the card covers the window by itself. */
  readonly isPseudo: boolean;
  readonly toggle: () => void;
}

export function useFullscreen(_card: RefObject<HTMLElement | null>): Fullscreen {
  const [isPseudo, setIsPseudo] = useState(false);
  return { isOn: isPseudo, isPseudo, toggle: () => setIsPseudo((isOn) => !isOn) };
}
