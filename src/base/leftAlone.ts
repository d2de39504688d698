import type { Stop } from './Stop';

const AFTER_MS = 30_000;

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let isLeftAlone = false;

function change(next: boolean): void {
  if (isLeftAlone === next) return;
  isLeftAlone = next;
  for (const listen of listeners) listen();
}

globalThis.document?.addEventListener('visibilitychange', () => {
  clearTimeout(timer);
  if (document.visibilityState === 'hidden') timer = setTimeout(() => change(true), AFTER_MS);
  else change(false);
});

/**
 * Whether nobody has seen this page for half a minute. People leave dozens of tabs open: one that nobody looks at asks
 * for nothing, and catches up when somebody comes back.
 */
export const leftAlone = {
  read: () => isLeftAlone,
  subscribe(listener: () => void): Stop {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
