let current: AbortSignal | undefined;

/**
 * Starts a read that the signal aborts, without handing the signal through every function in between. It reaches the
 * requests that are sent before `read` first waits for something.
 */
export function abortableRead<Answer>(signal: AbortSignal, read: () => Answer): Answer {
  current = signal;
  try {
    return read();
  } finally {
    current = undefined;
  }
}

/** What aborts the read that is being started. */
export const readSignal = (): AbortSignal | undefined => current;
