import { type RefObject, useCallback, useEffect, useSyncExternalStore } from 'react';
import {
  enterFullscreen,
  fullscreenElement,
  isWindowFilled,
  leaveFullscreen,
  onFullscreenChange,
} from '#base/fullscreen';
import { applyOrientationLock } from '#core/phone/applyOrientationLock';
import { useClosable } from '#ui/overlays/useClosable';

export interface Fullscreen {
  readonly isOn: boolean;
  readonly toggle: () => void;
}

/** Element to show in fullscreen: all charts with the order form where they are together, otherwise the card. */
const targetOf = (card: HTMLElement): Element =>
  card.closest('.trade-grid') ?? card.closest('.trade-charts.dua') ?? card;

export function useFullscreen(card: RefObject<HTMLElement | null>): Fullscreen {
  const element = useSyncExternalStore(onFullscreenChange, fullscreenElement);
  const isOn = element !== null;
  useClosable(isOn && isWindowFilled(), leaveFullscreen);
  useEffect(() => {
    if (!element) return;
    applyOrientationLock(true);
    return () => {
      applyOrientationLock(false);
      // Real fullscreen ends by itself when its element is removed.
      if (!element.isConnected) leaveFullscreen();
    };
  }, [element]);

  const toggle = useCallback(() => {
    if (fullscreenElement()) leaveFullscreen();
    else if (card.current) enterFullscreen(targetOf(card.current));
  }, [card]);
  return { isOn, toggle };
}
