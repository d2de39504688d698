import type { Stop } from './Stop';

/** Combines several stops into one. */
export const joinStops =
  (...stops: readonly Stop[]): Stop =>
  () => {
    for (const stop of stops) stop();
  };
