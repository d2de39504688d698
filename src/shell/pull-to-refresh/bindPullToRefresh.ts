import type { Stop } from '#base/Stop';
import { canStartPull } from './canStartPull';

/** Movement of the indicator for each px that the finger moves. */
const PULL_RATIO = 0.5;
const MOST_TRAVEL_PX = 96;
const TRIGGER_PX = 64;

interface Indicator {
  readonly place: (px: number, animated: boolean) => void;
  readonly refresh: () => void;
  readonly isBusy: () => boolean;
}

/** Lets the user pull the page down to refresh it, until the returned function is called. */
export function bindPullToRefresh({ place, refresh, isBusy }: Indicator): Stop {
  let startY = 0;
  let travel = 0;
  /** Aborted when the touch ends, which removes its listeners. */
  let touch = new AbortController();

  const move = (event: TouchEvent) => {
    const way = (event.touches[0]?.clientY ?? startY) - startY;
    // The page must not scroll while it is pulled. Once scrolling has begun, it can't be cancelled.
    if (way > 0 && event.cancelable) event.preventDefault();
    travel = Math.min(MOST_TRAVEL_PX, Math.max(0, way * PULL_RATIO));
    place(travel, false);
  };
  const end = () => {
    touch.abort();
    if (travel >= TRIGGER_PX) refresh();
    else place(0, true);
  };
  const start = ({ touches, target }: TouchEvent) => {
    const [finger, another] = touches;
    if (isBusy() || !finger || another || !canStartPull(target)) return;
    startY = finger.clientY;
    travel = 0;
    touch.abort();
    touch = new AbortController();
    const { signal } = touch;
    document.addEventListener('touchmove', move, { signal, passive: false });
    document.addEventListener('touchend', end, { signal });
    document.addEventListener('touchcancel', end, { signal });
  };

  document.addEventListener('touchstart', start, { passive: true });
  return () => {
    document.removeEventListener('touchstart', start);
    touch.abort();
  };
}
