import { rememberUser } from '#core/session/rememberUser';

interface Waits {
  /** So long nothing more has to change before it is sent. */
  readonly afterMs: number;
  /** When it is tried again after a failure; without this, what failed goes along with the next change. */
  readonly retryMs?: number;
}

interface Sender {
  /** Something has changed. */
  later(): void;
  /** Whoever made the last change leaves, and can't wait. */
  now(): void;
}

/**
 * Sends what the user has, as it is by then, whenever it has changed. One request at a time: what changes while one is
 * under way goes out after it. Nothing is sent for a user who has left.
 */
export function sendNewest(send: () => Promise<unknown>, { afterMs, retryMs }: Waits): Sender {
  /** Whether the one whose change waits is still there; null when nothing waits. */
  let isOwnerThere: (() => boolean) | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isSending = false;
  let isDue = false;

  function waitFor(ms: number): void {
    clearTimeout(timer);
    timer = setTimeout(now, ms);
  }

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
      if (retryMs !== undefined && !isOwnerThere) {
        isOwnerThere = isStillThere;
        waitFor(retryMs);
      }
    }
    isSending = false;
    if (isDue) now();
  }

  return {
    later() {
      isOwnerThere = rememberUser();
      waitFor(afterMs);
    },
    now,
  };
}
