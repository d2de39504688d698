// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { sendNewest } from './sendNewest';

/** The current figure, and the figures that were sent. */
let wallet: number;
/**
 * Both lists are replaced before each test. `wallet` keeps its last figure, so each test sets it
 * through `change` before anything is sent.
 */
let sent: number[];
/** Functions that end the running requests. */
let answers: ((isTaken: boolean) => void)[];

/**
 * Reads `wallet` at the moment of sending, so `sent` shows which state a request carried, not
 * which change caused it. The promise stays open until `answer` ends it, which lets a test make
 * changes during a request.
 */
const send = () => {
  sent.push(wallet);
  return new Promise<void>((take, refuse) => {
    answers.push((isTaken) => (isTaken ? take() : refuse(new Error('no answer'))));
  });
};
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

async function answer(isTaken = true): Promise<void> {
  // `splice(0)` empties the list before the requests end, so a follow-up request that starts
  // because of this lands in the list for the next `answer`.
  for (const end of answers.splice(0)) end(isTaken);
  // Passing 0 ms lets the promise callbacks run, so the sender has noted the end and sent what is
  // due before the test looks.
  await pass(0);
}

function change(sender: ReturnType<typeof sendNewest>, to: number): void {
  wallet = to;
  sender.later();
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  [sent, answers] = [[], []];
  signInAs('anna');
  // Vitest runs the function that `beforeEach` returns after each test.
  return () => vi.useRealTimers();
});

test('a burst of changes is sent once, and changes during a request right after it', async () => {
  const sender = sendNewest(send, 1000);
  change(sender, 1);
  await pass(900);
  // At 900 ms the first timer still has 100 ms to go. This change restarts it, so the only request
  // leaves at 1900 ms, with figure 2.
  change(sender, 2);
  await pass(1000);
  // Figure 2 is still unanswered when this timer ends. The sender only marks the change as due,
  // and the next `answer` triggers the request for 3.
  change(sender, 3);
  await pass(1000);
  expect(sent).toEqual([2]);
  await answer();
  expect(sent).toEqual([2, 3]);
  await answer();
  await pass(60_000);
  expect(sent).toEqual([2, 3]);
});

test('`now` sends a waiting change at once, and nothing if none is waiting', async () => {
  const sender = sendNewest(send, 1000);
  change(sender, 1);
  sender.now();
  await answer();
  // The first change is used up and its timer cleared, so neither this call nor the following
  // second may add a request.
  sender.now();
  await pass(1000);
  expect(sent).toEqual([1]);
});

test('a failed request is not repeated, and does not hold up the next change', async () => {
  const sender = sendNewest(send, 1000);
  change(sender, 1);
  await pass(1000);
  await answer(false);
  await pass(60_000);
  expect(sent).toEqual([1]);
  change(sender, 2);
  await pass(1000);
  expect(sent).toEqual([1, 2]);
});

test('a waiting change is not sent for a user who has signed out', async () => {
  const sender = sendNewest(send, 1000);
  change(sender, 1);
  await pass(1000);
  // The timer of this change is still running when the user changes. It ends after the first
  // request is answered, so only the check of the owner keeps figure 2 from being sent.
  change(sender, 2);
  authStore.getState().clear();
  signInAs('budi');
  await answer();
  await pass(60_000);
  expect(sent).toEqual([1]);
});
