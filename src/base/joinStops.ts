import type { Stop } from './Stop';

/** One stop for several. */
export const joinStops =
  (...stops: readonly Stop[]): Stop =>
  () => {
    for (const stop of stops) stop();
  };
