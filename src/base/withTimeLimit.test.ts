/*
 * Checks how `withTimeLimit` treats a signal from its caller: first when the work finishes, then
 * when the caller aborts it.
 */
import { expect, test, vi } from 'vitest';
import { withTimeLimit } from './withTimeLimit';

test('work can be aborted through a signal, and leaves no listener on it', async () => {
  const life = new AbortController();
  const begun = vi.spyOn(life.signal, 'addEventListener');
  const ended = vi.spyOn(life.signal, 'removeEventListener');
  await withTimeLimit(1000, async () => 'done', life.signal);
  expect(begun).toHaveBeenCalledOnce();
  // Removal works only with the same function that was added, so the arguments of both calls are
  // compared.
  expect(ended.mock.calls).toEqual(begun.mock.calls);

  // Settles only through an abort, whose reason must arrive unchanged.
  const work = withTimeLimit(
    1000,
    (signal) => new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason))),
    life.signal,
  );
  life.abort('gone');
  await expect(work).rejects.toBe('gone');
});
