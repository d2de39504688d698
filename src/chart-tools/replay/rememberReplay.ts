/*
 * Keeps the replay's position once it has rested for half a second, so a drag does not write on
 * each bar. Every move replaces the remembered state and restarts the timer. A change of
 * timeframe, leaving the page and stopping all store a waiting position at once.
 */
import type { Stop } from '#base/Stop';
import { keepReplayPosition } from '#core/replay/replayPosition';
import { pushReplayStateNow, scheduleReplayStatePush } from '#core/replay/scheduleReplayStatePush';
import { rememberUser } from '#core/session/rememberUser';
import { replayStore } from '#core/stores/replayStore';

const SETTLE_MS = 500;

/** Stores the replay's position, for the next visit and the user's other devices. */
export function rememberReplay(): Stop {
  const isStillThere = rememberUser();
  let last = replayStore.getState();
  let timer: ReturnType<typeof setTimeout> | undefined;

  function keep(): void {
    clearTimeout(timer);
    timer = undefined;
    const { symbol, history, cursor } = last;
    if (!symbol || !history || !isStillThere()) return;
    keepReplayPosition(symbol, history.tf, history.candles, cursor);
    scheduleReplayStatePush();
  }
  const keepNow = () => {
    // Without a timer nothing waits, so a position is not stored twice.
    if (timer !== undefined) keep();
  };
  const stop = replayStore.subscribe((state) => {
    const isMoved = state.cursor !== last.cursor || state.history !== last.history;
    // States of a closed replay never reach `last`, so a waiting position can still be stored
    // after the replay ends.
    if (!state.active || !isMoved) return;
    // Each timeframe has a position of its own, so the last one is stored first.
    if (state.history?.tf !== last.history?.tf) keepNow();
    last = state;
    clearTimeout(timer);
    timer = setTimeout(keep, SETTLE_MS);
  });
  const leave = () => {
    keepNow();
    pushReplayStateNow();
  };
  window.addEventListener('pagehide', leave);
  return () => {
    stop();
    window.removeEventListener('pagehide', leave);
    keepNow();
  };
}
