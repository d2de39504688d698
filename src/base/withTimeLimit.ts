/** Does some work and aborts it when it takes longer than the limit, or when somebody else calls it off. */
export async function withTimeLimit<Answer>(
  ms: number,
  work: (signal: AbortSignal) => Promise<Answer>,
  callOff?: AbortSignal,
): Promise<Answer> {
  const controller = new AbortController();
  callOff?.addEventListener('abort', () => controller.abort(callOff.reason), { signal: controller.signal });
  const timer = setTimeout(() => controller.abort(new DOMException(`No answer in ${ms} ms`, 'TimeoutError')), ms);
  try {
    return await work(controller.signal);
  } finally {
    clearTimeout(timer);
  }
}
