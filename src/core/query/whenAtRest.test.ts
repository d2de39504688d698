// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { queryClient } from './queryClient';
import { whenAtRest } from './whenAtRest';

beforeEach(() => {
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

test('code for other screens waits for the answers of this one, but not for ever', async () => {
  const run = vi.fn();
  let answer = (_: string) => {};
  const fetch = () =>
    new Promise<string>((resolve) => {
      answer = resolve;
    });
  queryClient.prefetchQuery({ queryKey: ['slow'], queryFn: fetch });
  whenAtRest(run);
  // Four looks, at 500, 1,000, 1,500 and 2,000 ms, find the query still fetching, so the fifth, at
  // 2,500 ms, is the first that can run.
  await vi.advanceTimersByTimeAsync(2_000);
  expect(run).not.toHaveBeenCalled();
  answer('here');
  await vi.advanceTimersByTimeAsync(500);
  expect(run).toHaveBeenCalledOnce();

  queryClient.prefetchQuery({ queryKey: ['silent'], queryFn: fetch });
  whenAtRest(run);
  // This query is never answered. The tenth look, at 10 × 500 = 5,000 ms, runs all the same.
  await vi.advanceTimersByTimeAsync(5_000);
  expect(run).toHaveBeenCalledTimes(2);
  queryClient.clear();
});
