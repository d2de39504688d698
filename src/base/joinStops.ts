/*
 * Joins several stops into one that calls them in the given order.
 */
import type { Stop } from './Stop';

export const joinStops =
  (...stops: readonly Stop[]): Stop =>
  () => {
    for (const stop of stops) stop();
  };
