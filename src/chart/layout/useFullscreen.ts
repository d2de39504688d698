import { type RefObject, useCallback, useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { enterFullscreen, fullscreenElement, leaveFullscreen, onFullscreenChange } from '#base/fullscreen';
import { applyOrientationLock } from '#core/phone/applyOrientationLock';
import { showOverlaysIn } from '#ui/overlays/overlayRoot';
import { useClosable } from '#ui/overlays/useClosable';

export interface Fullscreen {
  readonly isOn: boolean;
  /** The browser refused fullscreen, so the card covers the window instead. */
  readonly isPseudo: boolean;
  readonly toggle: () => void;
}

/** Element to show in fullscreen: all charts with the order form where they are together, otherwise the card. */
const targetOf = (card: HTMLElement): Element =>
  card.closest('.trade-grid') ?? card.closest('.trade-charts.dua') ?? card;

export function useFullscreen(card: RefObject<HTMLElement | null>): Fullscreen {
  const isNative = useSyncExternalStore(onFullscreenChange, () => fullscreenElement() !== null);
  const [isPseudo, setIsPseudo] = useState(false);
  const isOn = isNative || isPseudo;

  useClosable(isPseudo, () => setIsPseudo(false));
  useLayoutEffect(() => {
    if (!isPseudo) return;
    showOverlaysIn(card.current);
    return () => showOverlaysIn(null);
  }, [isPseudo, card]);
  useEffect(() => {
    if (!isOn) return;
    applyOrientationLock(true);
    return () => {
      applyOrientationLock(false);
    };
  }, [isOn]);

  const toggle = useCallback(async () => {
    if (isPseudo) setIsPseudo(false);
    else if (fullscreenElement()) await leaveFullscreen();
    else if (card.current) await enterFullscreen(targetOf(card.current)).catch(() => setIsPseudo(true));
  }, [isPseudo, card]);
  return { isOn, isPseudo, toggle };
}
