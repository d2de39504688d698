// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { refusalText } from '#core/format/refusalText';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { toast, toastStore } from '#core/stores/toastStore';
import { defineMutation } from './defineMutation';
import { runMutation } from './runMutation';

interface Part {
  readonly id: string;
  readonly qty: number;
}

/**
 * Filled when a request starts, not when it is answered, so its length counts what was really
 * sent.
 */
const sent: string[] = [];
let answerMs = 0;

/**
 * The lock goes by `id`, while `qty` decides whether a second press wants the same: `p 1` and `p
 * 2` share a lock but are different wishes.
 */
const closePart = defineMutation({
  oneAtATime: ({ id }: Part) => id,
  wantsElse: (first, second) => first.qty !== second.qty,
  async request(_, { id, qty }) {
    sent.push(`${id} ${qty}`);
    await new Promise((done) => setTimeout(done, answerMs));
    // Lets one mutation show both outcomes: a quantity of 1 is closed, 10 is refused.
    if (qty > 9) throw { status: 400, detail: 'Too much' };
    return `${id} ${qty}`;
  },
  success: (closed) => `closed ${closed}`,
  failure: 'aksiGagal.partialClose',
});

/** Outcome of a press, as text. */
const press = (id: string, qty = 1) =>
  runMutation(closePart, { id, qty }, 'hand').catch((error) => error.detail ?? error.message);
const told = () => toastStore.getState().toasts.map(({ message }) => message);

beforeEach(() => {
  vi.useFakeTimers();
  signInAs('ana');
  sent.length = 0;
  toast.clear();
});

afterEach(async () => {
  // The presses are kept in `closePart`, which all tests share. Answers and double-click pauses
  // must run out while the timers are still fake, or a press on `p` would join one from the test
  // before.
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
});

// The two cases join for different reasons: at 4,000 ms the first press is still under way, at 200
// ms it has been answered but is recent.
test.each([
  { of: 'a slow answer', answersIn: 5_000, secondAfter: 4_000 },
  { of: 'an answer that comes between the clicks', answersIn: 20, secondAfter: 200 },
])('a second press sends nothing and gets the outcome of the first: $of', async ({ answersIn, secondAfter }) => {
  answerMs = answersIn;
  for (const [qty, outcome, message] of [
    [1, 'p 1', 'closed p 1'],
    [10, 'Too much', 'Too much'],
  ] as const) {
    const first = press('p', qty);
    await vi.advanceTimersByTimeAsync(secondAfter);
    const second = press('p', qty);
    await vi.advanceTimersByTimeAsync(6_000);
    expect(await Promise.all([first, second])).toEqual([outcome, outcome]);
    // `splice` also empties the list for the next round. The single message shows that the joined
    // press reports nothing of its own.
    expect([sent.splice(0), told()]).toEqual([[`p ${qty}`], [message]]);
    toast.clear();
  }
});

test('a press that wants something else is refused while the first is running, but not after it', async () => {
  answerMs = 100;
  press('p', 1);
  const refused = await runMutation(closePart, { id: 'p', qty: 2 }, 'hand').catch((error) => error);
  expect(told()).toEqual([expect.stringContaining('TIDAK dikirim')]);
  // Other places that show this refusal use the same words.
  expect(told()).toEqual([refusalText(refused)]);
  await vi.advanceTimersByTimeAsync(100);
  // The first press is answered but still recent. Its quantity differs, so this one does not join
  // it, and as nothing is under way it is not refused either.
  press('p', 2);
  expect(sent).toEqual(['p 1', 'p 2']);
});

// Joining restarts the pause, so the click at 1,400 ms still joins the press at 0: no gap is
// longer than 400 ms. In the second case the pause starts again with the answer at 3,000 ms, just
// 100 ms before the click.
test.each([
  { of: 'somebody clicks on and on', answersIn: 50, clicks: [200, 400, 400, 400] },
  { of: 'the answer came too late to be seen', answersIn: 3_000, clicks: [3_100] },
])('a press is not sent again when $of', async ({ answersIn, clicks }) => {
  answerMs = answersIn;
  press('p');
  for (const ms of clicks) {
    await vi.advanceTimersByTimeAsync(ms);
    press('p');
  }
  expect(sent).toHaveLength(1);
  // A quiet time longer than the double-click pause removes the press from the map, so the next
  // one is sent.
  await vi.advanceTimersByTimeAsync(600);
  press('p');
  expect(sent).toHaveLength(2);
});

test('presses on something else, later ones and those of the next user are all sent', async () => {
  answerMs = 1_000;
  press('p');
  press('q');
  expect(sent).toEqual(['p 1', 'q 1']);
  await vi.advanceTimersByTimeAsync(1_600);
  press('p');
  expect(sent).toHaveLength(3);
  authStore.getState().clear();
  signInAs('budi');
  // Ana's last press is still under way, but `nameOf` puts the user's id into the key, so budi's
  // press finds no earlier one.
  press('p');
  expect(sent).toHaveLength(4);
});
