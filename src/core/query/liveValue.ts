import { useSyncExternalStore } from 'react';
import { joinStops } from '#base/joinStops';
import type { Stop } from '#base/Stop';

/** A value that changes by itself. Its listeners are called whenever it may have changed. */
export interface LiveValue<Value> {
  read(): Value;
  subscribe(listener: () => void): Stop;
}

/** A live value computed from others. */
export function derive<Value>(sources: readonly LiveValue<unknown>[], read: () => Value): LiveValue<Value> {
  return {
    read,
    subscribe(listener) {
      return joinStops(...sources.map((source) => source.subscribe(listener)));
    },
  };
}

export const constant = <Value>(value: Value): LiveValue<Value> => derive([], () => value);

export function useLiveValue<Value>(live: LiveValue<Value>): Value {
  return useSyncExternalStore(live.subscribe, live.read);
}
