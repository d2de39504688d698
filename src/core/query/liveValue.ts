import { useSyncExternalStore } from 'react';

/** A value that changes by itself. Its listeners are told whenever it may have changed. */
export interface LiveValue<Value> {
  read(): Value;
  subscribe(listener: () => void): () => void;
}

/** A live value that is worked out from others. */
export function derive<Value>(sources: readonly LiveValue<unknown>[], read: () => Value): LiveValue<Value> {
  return {
    read,
    subscribe(listener) {
      const stops = sources.map((source) => source.subscribe(listener));
      return () => {
        for (const stop of stops) stop();
      };
    },
  };
}

export const constant = <Value>(value: Value): LiveValue<Value> => derive([], () => value);

export function useLiveValue<Value>(live: LiveValue<Value>): Value {
  return useSyncExternalStore(live.subscribe, live.read);
}
