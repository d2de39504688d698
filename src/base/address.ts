import { useSyncExternalStore } from 'react';
import { changeAddress, currentAddress, onAddressChange } from './pageHistory';

export { goBack, isBackCloseEntry, openPage } from './pageHistory';
export { safeInternalPath } from './safeInternalPath';

/** Where the user is. Nothing else reads or writes the page's URL and history. */
export interface Place {
  readonly path: string;
  readonly query: URLSearchParams;
  readonly hash: string;
}

export interface Move {
  readonly path?: string;
  /** The whole new query; without it a new path starts with none and the same path keeps its own. */
  readonly query?: Readonly<Record<string, string>>;
  /** Single parameters to set, or to remove with null, beside those that are there. */
  readonly change?: Readonly<Record<string, string | null>>;
  readonly hash?: string;
}

let place: Place | null = null;
let placeAddress = '';

/** The same object until the address changes. */
export function currentPlace(): Place {
  const address = currentAddress();
  if (place === null || address !== placeAddress) {
    const { pathname, search, hash } = window.location;
    place = { path: pathname, query: new URLSearchParams(search), hash };
    placeAddress = address;
  }
  return place;
}

function addressAfter(move: Move): string {
  const { path: oldPath, query: oldQuery } = currentPlace();
  const path = move.path ?? oldPath;
  const query = new URLSearchParams(move.query ?? (path === oldPath ? oldQuery : undefined));
  for (const [name, value] of Object.entries(move.change ?? {})) {
    if (value === null) query.delete(name);
    else query.set(name, value);
  }
  const text = query.toString();
  return path + (text && `?${text}`) + (move.hash ?? '');
}

/**
 * Goes somewhere within the application, or to a whole address of it; Back returns from a push, never from a
 * replacement. Usually done at once; while the history is stepping back from a closed overlay, a moment later.
 */
export function goTo(to: Move | string, how: 'push' | 'replace' = 'push'): void {
  changeAddress(how, () => (typeof to === 'string' ? to : addressAfter(to)));
}

/** The place, for components; they are drawn again when it changes. */
export function usePlace(): Place {
  return useSyncExternalStore(onAddressChange, currentPlace);
}

/** One parameter of the query; a component that uses no more is not drawn again when others change. */
export const useSearchParam = (name: string): string | null =>
  useSyncExternalStore(onAddressChange, () => currentPlace().query.get(name));
