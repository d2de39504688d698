import { useSyncExternalStore } from 'react';

/** Where the user is. The one owner of the page's URL and history: nothing else reads or writes them. */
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

const listeners = new Set<() => void>();
let place = readPlace();

function readPlace(): Place {
  const { pathname, search, hash } = window.location;
  return { path: pathname, query: new URLSearchParams(search), hash };
}

function placeChanged(): void {
  place = readPlace();
  for (const listener of listeners) listener();
}
window.addEventListener('popstate', placeChanged);

export const currentPlace = (): Place => place;

export function subscribePlace(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Goes somewhere within the application; Back returns from a push, never from a replacement. */
export function goTo(move: Move, how: 'push' | 'replace' = 'push'): void {
  const path = move.path ?? place.path;
  const query = new URLSearchParams(move.query ?? (path === place.path ? place.query : undefined));
  for (const [name, value] of Object.entries(move.change ?? {})) {
    if (value === null) query.delete(name);
    else query.set(name, value);
  }
  const text = query.toString();
  const url = path + (text && `?${text}`) + (move.hash ?? '');
  if (how === 'push') window.history.pushState(null, '', url);
  else window.history.replaceState(window.history.state, '', url);
  placeChanged();
}

/** The place, for components; they are drawn again when it changes. */
export function usePlace(): Place {
  return useSyncExternalStore(subscribePlace, currentPlace);
}

/** Leaves the running application and loads it anew at a path of its own. */
export function openPage(path: string): void {
  window.location.assign(path);
}

/**
 * An address that came from outside, as a path of this application; "/" when it leads elsewhere. Browsers read more as
 * another site than "https://…": `//host`, `/\host`, and `/.//host` once its dot is gone.
 */
export function safeInternalPath(next: string | null | undefined): string {
  if (!next?.startsWith('/')) return '/';
  try {
    const { origin } = window.location;
    const url = new URL(next, origin);
    const path = url.pathname + url.search + url.hash;
    return url.origin === origin && new URL(path, origin).origin === origin ? path : '/';
  } catch {
    return '/';
  }
}
