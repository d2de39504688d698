/*
 * Runs the same two jobs, one that succeeds and one that fails, against three kinds of lock
 * support.
 */
import { expect, test, vi } from 'vitest';
import { oneTabAtATime } from './oneTabAtATime';

/**
 * Rejects without calling the work, so `hasBegun` stays false and the fallback runs it.
 */
const refuses = { request: () => Promise.reject(new DOMException('blocked', 'SecurityError')) };
const works = { request: (_: string, work: () => unknown) => Promise.resolve(work()) };

test.each([
  ['refuses locks', refuses],
  ['has no locks', undefined],
  ['has locks', works],
])('where the browser %s, work runs exactly once, also when it fails', async (_, locks) => {
  vi.stubGlobal('navigator', { locks });
  const saves = vi.fn(async () => 'saved');
  expect(await oneTabAtATime('notes', saves)).toBe('saved');
  // Under `works` the lock has already begun this job, so its error must be rethrown: a second try
  // would count 2 calls.
  const fails = vi.fn(() => Promise.reject(new Error('offline')));
  await expect(oneTabAtATime('notes', fails)).rejects.toThrow('offline');
  expect([saves.mock.calls.length, fails.mock.calls.length]).toEqual([1, 1]);
});
