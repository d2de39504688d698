import { createListeners } from './createListeners';

const AFTER_MS = 30_000;

const listeners = createListeners();
let timer: ReturnType<typeof setTimeout> | undefined;
let isLeftAlone = false;

function change(next: boolean): void {
  if (isLeftAlone === next) return;
  isLeftAlone = next;
  listeners.emit();
}

globalThis.document?.addEventListener('visibilitychange', () => {
  clearTimeout(timer);
  if (document.visibilityState === 'hidden') timer = setTimeout(() => change(true), AFTER_MS);
  else change(false);
});

/**
 * Whether the page has been hidden for half a minute. Users leave dozens of tabs open, so a hidden page neither
 * refetches nor receives prices, and catches up when it is shown again.
 */
export const leftAlone = {
  read: () => isLeftAlone,
  subscribe: listeners.add,
};
