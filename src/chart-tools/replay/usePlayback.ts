import { useEffect } from 'react';
import { useStore } from 'zustand';
import { replayStore } from '#core/stores/replayStore';

/** Milliseconds for each bar at normal speed. */
const REPLAY_TICK_MS = 750;

/** Moves a playing replay forward, bar by bar. */
export function usePlayback(): void {
  const tick = useStore(replayStore, ({ playing, speed }) => (playing ? REPLAY_TICK_MS / speed : null));
  useEffect(() => {
    if (tick === null) return;
    const timer = setInterval(() => replayStore.getState().step(1), tick);
    return () => clearInterval(timer);
  }, [tick]);
}
