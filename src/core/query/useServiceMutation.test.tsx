// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { defineMutation } from './defineMutation';
import { queryClient } from './queryClient';
import { useServiceMutation } from './useServiceMutation';

/**
 * Set at each render, so the test can call `run` from outside the component and then read the
 * newest state.
 */
let mutation: ReturnType<typeof useServiceMutation<string, string>>;

/**
 * Answers with the length of the key only: 'abcdef' gives 'saved 6'. `isSecret` makes the hook
 * reset itself once the request has settled.
 */
const saveKey = defineMutation({ request: async (_, key: string) => `saved ${key.length}`, isSecret: true });

function KeyForm() {
  mutation = useServiceMutation(saveKey);
  return null;
}

test('a secret is forgotten once it is saved, even if its form stays open', async () => {
  await draw(<KeyForm />);
  // The promise's own `resolve` serves as `onSuccess`, so `answer` is exactly what the callback
  // received.
  const answer = await act(() => new Promise((onSuccess) => mutation.run('abcdef', { onSuccess })));
  expect(answer).toBe('saved 6');
  // `useMutation` reports the end a moment later.
  await act(() => new Promise((done) => setTimeout(done)));
  // The arguments would also live on in the mutation cache, so it has to be empty as well. Its
  // entry is removed by a timer after the reset, hence the wait.
  await vi.waitFor(() => expect(queryClient.getMutationCache().getAll()).toEqual([]));
  expect(mutation.args).toBeUndefined();
});

const changeRow = defineMutation({
  oneAtATime: ({ row }: RowChange) => row,
  // Asking for another state of a row that is still being changed is refused, where the same state
  // would join the running request.
  wantsElse: (first, second) => first.to !== second.to,
  // An answer takes 100 ms and each press below only 10, so all three presses happen before the
  // first answer.
  request: (_, { row, to }) => new Promise<string>((answer) => setTimeout(() => answer(`${row} is ${to}`), 100)),
});

interface RowChange {
  readonly row: string;
  readonly to: string;
}

let rows: ReturnType<typeof useServiceMutation<RowChange, string>>;

function Rows() {
  rows = useServiceMutation(changeRow);
  return null;
}

test('each press gets its own outcome, and a refused one does not replace the running one on screen', async () => {
  vi.useFakeTimers();
  await draw(<Rows />);
  const told: string[] = [];
  const change = (row: string, to: string) =>
    act(async () => {
      rows.run({ row, to }, { onSuccess: (answer) => told.push(answer), onError: () => told.push(`${row} not ${to}`) });
      await vi.advanceTimersByTimeAsync(10);
    });
  await change('one', 'on');
  await change('two', 'on');
  await change('two', 'off');
  // The refused press throws before it reaches `useMutation`, so the hook still shows the second
  // press as pending and has no error.
  expect(rows).toMatchObject({ pending: true, error: null, args: { row: 'two', to: 'on' } });
  await act(() => vi.advanceTimersByTimeAsync(1_000));
  // The presses come at 0, 10 and 20 ms. The refusal is told at once, the two answers follow at
  // 100 and 110 ms.
  expect(told).toEqual(['two not off', 'one is on', 'two is on']);
  vi.useRealTimers();
});

const closeAll = defineMutation({
  // The subject does not depend on the arguments, so presses from both places concern the same
  // action.
  oneAtATime: () => 'all',
  request: (_, ms: number) => new Promise<string>((answer) => setTimeout(() => answer('closed'), ms)),
});

/** Two places that offer the same action. */
function Closers() {
  // Each hook call remembers by itself which presses it has heard of, so the two calls act like
  // two components.
  closers = [useServiceMutation(closeAll), useServiceMutation(closeAll)];
  return null;
}

let closers: readonly ReturnType<typeof useServiceMutation<number, string>>[] = [];

// Clicks are 100 ms apart. With 300 ms the request is still running at the second and third click,
// with 50 ms it is answered before the second.
test.each([
  ['while it is under way', 300],
  ['when it is answered already', 50],
])('a double click is reported once by each component that was clicked, %s', async (_, ms) => {
  vi.useFakeTimers();
  await draw(<Closers />);
  const told: string[] = [];
  const click = (from: number) =>
    act(async () => {
      closers[from]?.run(ms, {
        onStart: () => told.push(`${from} closing`),
        onSuccess: (answer) => told.push(`${from} ${answer}`),
      });
      await vi.advanceTimersByTimeAsync(100);
    });
  await click(0);
  // The same place clicks again and gets no callbacks, as its first click already reports the
  // outcome. The click from the other place joins that request and does get its own.
  await click(0);
  await click(1);
  await act(() => vi.advanceTimersByTimeAsync(1_000));
  // Sorted, because the messages come in a different order in the two cases.
  expect(told.toSorted()).toEqual(['0 closed', '0 closing', '1 closed', '1 closing']);
  await click(0);
  await act(() => vi.advanceTimersByTimeAsync(1_000));
  // After a second of quiet a click counts as a new press, which adds a start and an answer to the
  // four messages.
  expect(told).toHaveLength(6);

  vi.useRealTimers();
});
