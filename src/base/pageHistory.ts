import { at } from './jsonText';
import type { Stop } from './Stop';

/**
 * The browser's history. Every page has an entry, and every open overlay lays one more on top of its page's, so that
 * Back closes the overlay. Only their number counts: it follows the number of open overlays, and when one opens in the
 * moment in which another closes, the history stands still.
 *
 * Stepping back is asynchronous: whoever wants to go somewhere meanwhile waits in line.
 */
interface Entry {
  readonly page: unknown;
  /** The entries of overlays between the page's own and this one, itself included. */
  readonly depth: number;
}

interface Overlay {
  readonly close: () => void;
}

/** Open overlays, the topmost last. */
const overlays: Overlay[] = [];
/** Where each page is now: its own entry cannot be written while an overlay's lies on top. */
const addresses = new Map<unknown, string>();
/** How far the pages were scrolled that somebody left through an overlay: for these the browser does not restore it. */
const leftAt = new Map<unknown, number>();
const listeners = new Set<() => void>();
const waiting: (() => void)[] = [];

let here: Entry = { page: undefined, depth: 0 };
let stepping: ReturnType<typeof setTimeout> | undefined;

const newPage = (): Entry => ({ page: Math.random(), depth: 0 });

export const currentAddress = () => window.location.pathname + window.location.search + window.location.hash;

/** True on the entry of an open overlay: Back closes that and leaves the page where it is. */
export const isBackCloseEntry = () => here.depth > 0;

export function onAddressChange(listener: () => void): Stop {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function write(how: 'pushState' | 'replaceState', entry: Entry, address: string): void {
  // With its origin, since a path that begins with two slashes would be taken for another site.
  window.history[how]({ ...entry, __backClose: entry.depth > 0 }, '', window.location.origin + address);
  here = entry;
  addresses.set(entry.page, currentAddress());
  for (const listener of listeners) listener();
}

/**
 * Takes in the entry that the browser shows. Those made by itself, at the first load or by a `#` link, become pages.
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
  window.history.go(-entries);
  // A browser that is asked too often does not move at all.
  stepping = setTimeout(goOn, 1000);
}

function goOn(): void {
  clearTimeout(stepping);
  stepping = undefined;
  for (const task of waiting.splice(0)) inLine(task);
}

/** Gives every open overlay its entry and takes away those that are left over. */
function settle(): void {
  if (here.depth > overlays.length) {
    stepBack(here.depth - overlays.length);
    return;
  }
  // Else the browser would put a page back to where it was scrolled when the overlay opened.
  window.history.scrollRestoration = overlays.length > 0 ? 'manual' : 'auto';
  while (here.depth < overlays.length) write('pushState', { ...here, depth: here.depth + 1 }, currentAddress());
}

/** Not at once: closing, opening and going elsewhere in one moment is one change. */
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

/** An overlay has opened; Back calls `close`. Answers what to call once it has closed, in whatever way. */
export function openBackEntry(close: () => void): Stop {
  const overlay: Overlay = { close };
  overlays.push(overlay);
  if (here.depth < overlays.length) inLine(settle);
  return () => {
    overlays.splice(overlays.indexOf(overlay), 1);
    settleSoon();
  };
}

/** The address is asked for when its turn has come: it may depend on what those before have changed. */
export function changeAddress(how: 'push' | 'replace', address: () => string): void {
  inLine(() => {
    if (how === 'replace') write('replaceState', here, address());
    else pushPage(address());
  });
}

function pushPage(address: string): void {
  if (here.depth > 1) {
    stepBack(here.depth - 1);
    waiting.unshift(() => pushPage(address));
    return;
  }
  // An overlay's entry becomes the new page's: Back then leads to the old page and stops nowhere in between.
  if (here.depth > 0) leftAt.set(here.page, window.scrollY);
  write(here.depth === 0 ? 'pushState' : 'replaceState', newPage(), address);
  settleSoon();
}

/** What the Back button of a browser does, for phones whose own button leaves it to the page. */
export function goBack(): void {
  inLine(() => window.history.back());
}

/** Leaves the running application and loads it anew at an address of its own. */
export function openPage(address: string): void {
  inLine(() => window.location.assign(address));
}

// Tools that know addresses also run where there is no page: in the service worker and in tests.
if (typeof window !== 'undefined') {
  readEntry();
  window.addEventListener('popstate', moved);
  // A page that was loaded anew with an overlay open has its entry left over.
  settleSoon();
}
