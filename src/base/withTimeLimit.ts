const LOOK_EVERY_MS = 1000;

/**
 * Runs work and aborts it when it takes longer than `ms`, or through `callOff`. Timers stop while a device sleeps, so
 * the clock counts too: an order that is still waiting when the device wakes up must not be sent.
 */
export async function withTimeLimit<Answer>(
  ms: number,
  work: (signal: AbortSignal) => Promise<Answer>,
  callOff?: AbortSignal,
): Promise<Answer> {
  const controller = new AbortController();
  const stop = () => controller.abort(callOff?.reason);
  callOff?.addEventListener('abort', stop);
  const giveUp = () => controller.abort(new DOMException(`No answer in ${ms} ms`, 'TimeoutError'));
  const timer = setTimeout(giveUp, ms);
  const startedAt = Date.now();
  const watch = setInterval(() => Date.now() - startedAt > ms && giveUp(), LOOK_EVERY_MS);
  try {
    return await work(controller.signal);
  } finally {
    clearTimeout(timer);
    clearInterval(watch);
    callOff?.removeEventListener('abort', stop);
  }
}
