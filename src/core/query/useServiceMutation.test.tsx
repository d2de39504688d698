// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { defineMutation } from './defineMutation';
import { queryClient } from './queryClient';
import { useServiceMutation } from './useServiceMutation';

let mutation: ReturnType<typeof useServiceMutation<string, string>>;

const saveKey = defineMutation({ request: async (_, key: string) => `saved ${key.length}`, isSecret: true });

function KeyForm() {
  mutation = useServiceMutation(saveKey);
  return null;
}

test('a secret is forgotten once it is saved, though its form stays open', async () => {
  await draw(<KeyForm />);
  const answer = await act(() => new Promise((onSuccess) => mutation.run('abcdef', { onSuccess })));
  expect(answer).toBe('saved 6');
  // The library tells of the end a moment later.
  await act(() => new Promise((done) => setTimeout(done)));
  await vi.waitFor(() => expect(queryClient.getMutationCache().getAll()).toEqual([]));
  expect(mutation.args).toBeUndefined();
});

const closeAll = defineMutation({
  oneAtATime: () => 'all',
  request: (_, ms: number) => new Promise<string>((answer) => setTimeout(() => answer('closed'), ms)),
});

/** Two places from which the same can be done. */
function Closers() {
  closers = [useServiceMutation(closeAll), useServiceMutation(closeAll)];
  return null;
}

let closers: readonly ReturnType<typeof useServiceMutation<number, string>>[] = [];

test.each([
  ['while it is under way', 300],
  ['when it is answered already', 50],
])('a double click is told once by each component that was clicked, %s', async (_, ms) => {
  vi.useFakeTimers();
  await draw(<Closers />);
  const told: string[] = [];
  const click = (from: number) =>
    act(async () => {
      closers[from]?.run(ms, { onSuccess: (answer) => told.push(`${from} ${answer}`) });
      await vi.advanceTimersByTimeAsync(100);
    });
  await click(0);
  await click(0);
  await click(1);
  await act(() => vi.advanceTimersByTimeAsync(1_000));
  expect(told.toSorted()).toEqual(['0 closed', '1 closed']);
  await click(0);
  await act(() => vi.advanceTimersByTimeAsync(1_000));
  expect(told).toHaveLength(3);

  vi.useRealTimers();
});
