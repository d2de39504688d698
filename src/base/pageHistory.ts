import { createListeners } from './createListeners';
import { at } from './jsonText';
import type { Stop } from './Stop';

/**
 * The browser's history. Every page has an entry, and every open overlay adds one on top of it, so that Back closes the
 * overlay. Only the number of entries matters: it follows the number of open overlays. When one overlay opens as
 * another closes, the history doesn't change. Stepping back is asynchronous, so any navigation waits until it is done.
 */
interface Entry {
  readonly page: unknown;
  /** Number of overlay entries from the page's own entry up to this one, included. */
  readonly depth: number;
}

interface Overlay {
  readonly close: () => void;
}

/** Open overlays, the topmost last. */
const overlays: Overlay[] = [];
/** Current address of each page. A page's own entry can't be updated while an overlay's entry lies on top of it. */
const addresses = new Map<unknown, string>();
/** Scroll position of each page that was left through an overlay, since the browser doesn't restore it. */
const leftAt = new Map<unknown, number>();
const listeners = createListeners();
const waiting: (() => void)[] = [];

let here: Entry = { page: undefined, depth: 0 };
let stepping: ReturnType<typeof setTimeout> | undefined;

const newPage = (): Entry => ({ page: Math.random(), depth: 0 });

export const currentAddress = () => window.location.pathname + window.location.search + window.location.hash;

/** Whether the current entry belongs to an open overlay: Back then closes the overlay and stays on the page. */
export const isBackCloseEntry = () => here.depth > 0;

export const onAddressChange = listeners.add;

function write(how: 'pushState' | 'replaceState', entry: Entry, address: string): void {
  // The origin is included because a path that begins with two slashes would lead to another site.
  window.history[how]({ ...entry, __backClose: entry.depth > 0 }, '', window.location.origin + address);
  here = entry;
  addresses.set(entry.page, currentAddress());
  listeners.emit();
}

/**
 * Reads the browser's current entry. Entries that the browser has made, on the first load or for a `#` link, become
 * pages.
 */
function readEntry(): void {
  const state: unknown = window.history.state;
  const [page, depth] = [at(state, 'page'), at(state, 'depth')];
  here = page === undefined || typeof depth !== 'number' ? newPage() : { page, depth };
  write('replaceState', here, addresses.get(here.page) ?? currentAddress());
}

function inLine(task: () => void): void {
  if (stepping === undefined) task();
  else waiting.push(task);
}

function stepBack(entries: number): void {
  // Browsers ignore `go` when it is called too often, and then no `popstate` follows.
  stepping = setTimeout(goOn, 1000);
  window.history.go(-entries);
}

function goOn(): void {
  clearTimeout(stepping);
  stepping = undefined;
  for (const task of waiting.splice(0)) inLine(task);
}

/** Adds the missing entries of open overlays, or steps back over those that are left over. */
function settle(): void {
  if (here.depth > overlays.length) {
    stepBack(here.depth - overlays.length);
    return;
  }
  // Otherwise the browser would scroll the page back to where it was when the overlay opened.
  window.history.scrollRestoration = overlays.length > 0 ? 'manual' : 'auto';
  while (here.depth < overlays.length) write('pushState', { ...here, depth: here.depth + 1 }, currentAddress());
}

/** Deferred, so that closing, opening and navigating at the same moment count as one change. */
function settleSoon(): void {
  setTimeout(() => inLine(settle), 0);
}

function moved(): void {
  readEntry();
  const top = leftAt.get(here.page);
  if (top !== undefined) requestAnimationFrame(() => window.scrollTo({ top }));
  leftAt.delete(here.page);
  if (stepping === undefined) {
    for (const overlay of overlays.slice(here.depth).reverse()) overlay.close();
  } else {
    goOn();
  }
  settleSoon();
}

/**
 * Registers an open overlay. Back calls `close`. Call the returned function once the overlay has closed, for whatever
 * reason.
 */
export function openBackEntry(close: () => void): Stop {
  const overlay: Overlay = { close };
  overlays.push(overlay);
  if (here.depth < overlays.length) inLine(settle);
  return () => {
    overlays.splice(overlays.indexOf(overlay), 1);
    settleSoon();
  };
}

/** `address` is called when its turn comes, because it may depend on the changes before it. */
export function changeAddress(how: 'push' | 'replace', address: () => string): void {
  inLine(() => {
    if (how === 'replace') write('replaceState', here, address());
    else pushPage(address());
  });
}

function pushPage(address: string): void {
  if (here.depth > 1) {
    waiting.unshift(() => pushPage(address));
    stepBack(here.depth - 1);
    return;
  }
  // The new page replaces the overlay's entry, so that Back leads straight to the old page.
  if (here.depth > 0) leftAt.set(here.page, window.scrollY);
  write(here.depth === 0 ? 'pushState' : 'replaceState', newPage(), address);
  settleSoon();
}

/** Does the same as the browser's Back button, for phones whose own button leaves that to the page. */
export function goBack(): void {
  inLine(() => window.history.back());
}

/** Leaves the running application and loads an address, which may belong to another site. */
export function openPage(address: string): void {
  inLine(() => window.location.assign(address));
}

// Modules that use addresses also run without a page: in the service worker and in tests.
if (typeof window !== 'undefined') {
  readEntry();
  window.addEventListener('popstate', moved);
  // After a reload with an open overlay, the overlay's entry is left over.
  settleSoon();
}
