import { useSyncExternalStore } from 'react';
import { changeAddress, currentAddress, onAddressChange } from './pageHistory';

export { goBack, isBackCloseEntry, openPage } from './pageHistory';
export { safeInternalPath } from './safeInternalPath';

/** The page's address. Read and change the URL and the history only through this file. */
export interface Place {
  readonly path: string;
  readonly query: URLSearchParams;
  readonly hash: string;
}

export interface Move {
  readonly path?: string;
  /** The complete new query. Without it, a new path starts with no query and the same path keeps its own. */
  readonly query?: Readonly<Record<string, string>>;
  /** Parameters to set, or to remove with null. All others stay. */
  readonly change?: Readonly<Record<string, string | null>>;
  readonly hash?: string;
}

let place: Place | null = null;
let placeAddress = '';

/** Returns the same object until the address changes. */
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
 * Navigates within the application, to a change of the current place or to a complete address. Back returns from a
 * push, but not from a replacement. Takes effect at once, unless the history is still stepping back from a closed
 * overlay.
 */
export function goTo(to: Move | string, how: 'push' | 'replace' = 'push'): void {
  changeAddress(how, () => (typeof to === 'string' ? to : addressAfter(to)));
}

/** The current place. The component renders again when it changes. */
export function usePlace(): Place {
  return useSyncExternalStore(onAddressChange, currentPlace);
}

/** One query parameter. The component does not render again when only others change. */
export const useSearchParam = (name: string): string | null =>
  useSyncExternalStore(onAddressChange, () => currentPlace().query.get(name));
