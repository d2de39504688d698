let current: AbortSignal | undefined;

/**
 * Starts a read that `signal` aborts, without passing the signal through every function in between. It reaches the
 * requests that are sent before `read` first awaits something.
 */
export function abortableRead<Answer>(signal: AbortSignal, read: () => Answer): Answer {
  current = signal;
  try {
    return read();
  } finally {
    current = undefined;
  }
}

/** The signal of the read that is being started. */
export const readSignal = (): AbortSignal | undefined => current;
