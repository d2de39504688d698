import { rememberUser } from '#core/session/rememberUser';

interface Sender {
  /** To be called after each change. Waits for further ones, as long as usual or `ms` milliseconds. */
  later(ms?: number): void;
  /** Sends a waiting change at once, for callers that can't wait any longer. */
  now(): void;
}

/**
 * Calls `send` when `afterMs` milliseconds have passed since the last change, for the state as it is then. One request at
 * a time: changes during a request are sent after it. After a failure, the data goes along with the next change. Nothing
 * is sent for a user who has signed out.
 */
export function sendNewest(send: () => Promise<unknown>, afterMs: number): Sender {
  /** Whether the user who made the waiting change is still signed in; null if no change is waiting. */
  let isOwnerThere: (() => boolean) | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isSending = false;
  let isDue = false;

  async function now(): Promise<void> {
    clearTimeout(timer);
    isDue = isSending && isOwnerThere !== null;
    if (isSending || !isOwnerThere) return;
    const isStillThere = isOwnerThere;
    isOwnerThere = null;
    if (!isStillThere()) return;
    isSending = true;
    try {
      await send();
    } catch (error) {
      console.warn('[send] the service was not told:', error);
    }
    isSending = false;
    if (isDue) now();
  }

  return {
    later(ms = afterMs) {
      isOwnerThere = rememberUser();
      clearTimeout(timer);
      timer = setTimeout(now, ms);
    },
    now,
  };
}
