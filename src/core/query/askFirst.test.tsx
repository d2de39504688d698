// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { questionStore } from '#core/stores/questionStore';
import { toastStore } from '#core/stores/toastStore';
import { Declined } from './Declined';
import { defineMutation } from './defineMutation';
import { lookUp } from './lookUp';
import { mustKnow } from './mustKnow';
import { runMutation } from './runMutation';
import { useServiceMutation } from './useServiceMutation';

interface BotAct {
  readonly id: string;
  readonly act: 'pause' | 'stop' | 'delete';
}

/** Questions that were asked and requests that were sent, in order. */
const steps: string[] = [];
/**
 * Time that the look-up inside `asks` takes; tests raise it to act while a question is still being
 * prepared.
 */
let lookUpMs = 0;
/**
 * Anything truthy makes `request` fail with it, after the same second that a success takes.
 */
let refusal: unknown = null;

/**
 * The lock goes by `id` alone, so stopping and deleting one bot compete for it, and `wantsElse`
 * tells the two apart.
 */
const changeBot = defineMutation({
  oneAtATime: ({ id }: BotAct) => id,
  wantsElse: (first, second) => first.act !== second.act,
  async request(_, { id, act: done }) {
    // Recorded before the delay, so `steps` shows a request as soon as it is sent, whatever its
    // outcome.
    steps.push(`${done} ${id}`);
    await new Promise((answer) => setTimeout(answer, 1_000));
    if (refusal) throw refusal;
    return `${id}: ${done}`;
  },
});
/**
 * The spread copies references to the `asked` and `presses` maps, so both records share one lock.
 */
const changeInList = {
  ...changeBot,
  async asks({ id, act: done }: BotAct) {
    if (done === 'pause') return null;
    const positions = await lookUp(new Promise<number>((answer) => setTimeout(() => answer(2), lookUpMs)));
    // Recorded once the look-up ends, even if another press has replaced the question by then. The
    // question mark tells these entries from requests.
    steps.push(`${done} ${id}?`);
    return { title: `${done} ${id} with ${positions ?? 'its'} positions?`, confirmLabel: 'Yes' };
  },
};

/**
 * Even with 0 ms this lets pending promises and due timers run, inside `act` so that React renders
 * the result.
 */
const pass = (ms = 0) => act(() => vi.advanceTimersByTimeAsync(ms));
const asked = () => questionStore.getState().asked?.question.title;
const answer = async (isConfirmed: boolean) => {
  questionStore.getState().asked?.answer(isConfirmed);
  await pass();
};

/**
 * Replaced on each render, so tests must read `list.pending` and `list.error` afresh after `pass`.
 */
let list: ReturnType<typeof useServiceMutation<BotAct, string>>;
const told: string[] = [];

function List() {
  list = useServiceMutation(changeInList);
  return null;
}
const press = async (id: string, done: BotAct['act']) => {
  list.run(
    { id, act: done },
    { onSuccess: (outcome) => told.push(outcome), onError: (error) => told.push(String(error)) },
  );
  await pass();
};

beforeEach(async () => {
  vi.useFakeTimers();
  signInAs('ana');
  steps.length = 0;
  told.length = 0;
  lookUpMs = 0;
  refusal = null;
  await draw(<List />);
});

// The page goes first, which closes its question; the ten seconds then let running requests and
// double-click times end, since the records and their locks outlive a test.
afterEach(async () => {
  await clearPage();
  await vi.advanceTimersByTimeAsync(10_000);
  vi.useRealTimers();
});

test('nothing is sent before a yes, and a yes is sent once', async () => {
  await press('b', 'stop');
  // An open question does not count as pending; only the request after the yes does.
  expect([asked(), list.pending]).toEqual(['stop b with 2 positions?', false]);
  await answer(true);
  expect(list.pending).toBe(true);
  // The request takes 1,000 ms, so this press finds it under way: `mustAsk` is false, no second
  // question appears, and `told` ends up with one outcome.
  await press('b', 'stop');
  await pass(1_100);
  expect([steps, told, list.pending]).toEqual([['stop b?', 'stop b'], ['b: stop'], false]);
  // Even right after the answer, another press is no double click: it asks again.
  await press('b', 'stop');
  expect(asked()).toContain('stop b');
});

test('a no changes nothing, and the next press asks again', async () => {
  refusal = { status: 409, detail: '' };
  await press('b', 'pause');
  await pass(2_000);
  // `splice(0)` empties `told` while reading it, so the next check sees only what the no brings
  // about. The refusal is a plain object, hence its text.
  expect([told.splice(0), list.error]).toEqual([['[object Object]'], refusal]);
  await press('b', 'stop');
  await answer(false);
  // A no reaches neither callback and leaves the error of the earlier press in place.
  expect([told, list.error, asked()]).toEqual([[], refusal, undefined]);
  await press('b', 'stop');
  expect(asked()).toContain('stop b');
  // The expectation is attached before the no is given, so that the rejection has a handler when
  // it comes.
  const outcome = expect(list.runAsync({ id: 'c', act: 'delete' })).rejects.toBeInstanceOf(Declined);
  await pass();
  await answer(false);
  await outcome;
  expect(steps).toEqual(['pause b', 'stop b?', 'stop b?', 'delete c?']);
});

test.each([
  ['the same', 'b', 'stop', ['stop b?', 'stop b']],
  ['another act on the same', 'b', 'delete', ['stop b?', 'delete b?', 'delete b']],
  ['something else', 'c', 'stop', ['stop b?', 'stop c?', 'stop c']],
] as const)('a press for %s while a question is prepared sends one request', async (_, id, done, expected) => {
  // The first look-up would end at 2,000 ms and that of the second press, made at 1,000 ms, at
  // 3,000 ms. The check at 2,500 ms falls between them: a repeated press has left the first
  // question open, while any other has already withdrawn it.
  lookUpMs = 2_000;
  await press('b', 'stop');
  await pass(1_000);
  await press(id, done);
  await pass(1_500);
  // The first question is not shown to a user who has pressed for something else.
  expect(asked()).toBe(id === 'b' && done === 'stop' ? 'stop b with 2 positions?' : undefined);
  await pass(1_000);
  await answer(true);
  await pass(2_000);
  expect(steps).toEqual(expected);
  expect(told).toHaveLength(1);
});

test('a yes counts only for the question on screen, also for mutations without a lock', async () => {
  // Without `oneAtATime` the whole arguments name the question, so b and c don't block each other
  // in `asked`. It is `askUser` that declines the first when the second begins.
  const { oneAtATime: _, wantsElse: __, ...unlocked } = changeInList;
  const first = expect(runMutation(unlocked, { id: 'b', act: 'stop' })).rejects.toBeInstanceOf(Declined);
  runMutation(unlocked, { id: 'c', act: 'stop' });
  await pass();
  expect(asked()).toContain('stop c');
  await answer(true);
  await first;
  expect(steps.filter((step) => !step.endsWith('?'))).toEqual(['stop c']);
});

test('a question that takes long to prepare is asked without its details', async () => {
  lookUpMs = 60_000;
  await press('b', 'stop');
  await pass(2_000);
  expect(toastStore.getState().toasts, 'tells that the press was heard').toHaveLength(1);
  await pass(1_000);
  expect([asked(), toastStore.getState().toasts]).toEqual(['stop b with its positions?', []]);
});

test('nothing is asked or sent without an answer that the act depends on, and the user is told', async () => {
  // The failed look-up rejects inside `asks`, so `askUser` shows the reason as a toast and answers
  // no by itself.
  const deleteBot = { ...changeBot, asks: async () => mustKnow(Promise.reject(new Error('503'))) };
  const outcome = expect(runMutation(deleteBot, { id: 'b', act: 'delete' })).rejects.toBeInstanceOf(Declined);
  await pass();
  await outcome;
  expect([asked(), steps, toastStore.getState().toasts.length]).toEqual([undefined, [], 1]);
});

test('a question that is answered too late is asked again, with fresh details', async () => {
  await press('b', 'stop');
  // Moves the clock without running timers, so the yes comes too late and `askUntilFresh` prepares
  // the question again. The look-up of 100 ms leaves a gap in which no question is open.
  vi.setSystemTime(Date.now() + 6 * 60_000);
  lookUpMs = 100;
  await answer(true);
  expect(asked()).toBeUndefined();
  await pass(100);
  expect([asked(), steps]).toEqual(['stop b with 2 positions?', ['stop b?', 'stop b?']]);
  await answer(true);
  expect(steps.at(-1)).toBe('stop b');
});

test('a question closes with its screen, and no yes counts for another user', async () => {
  await press('b', 'stop');
  await clearPage();
  expect(asked()).toBeUndefined();
  // `list` still holds the last render of the removed component, so this is a press from a screen
  // that is gone.
  await press('b', 'stop');
  expect(asked()).toBeUndefined();

  // Run outside a component, so no closing screen can withdraw this question, only the change of
  // user.
  const outcome = expect(runMutation(changeInList, { id: 'b', act: 'stop' })).rejects.toBeInstanceOf(Declined);
  await pass();
  authStore.getState().clear();
  signInAs('budi');
  expect(asked()).toBeUndefined();
  await outcome;
  expect(steps).not.toContain('stop b');
});
