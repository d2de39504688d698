// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { runMutation } from '#core/query/runMutation';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { toast, toastStore } from '#core/stores/toastStore';
import { partialCloseMutation } from './positions';

// Fake timers come before the sign-in and the closes, so that the clock which checkSize reads and
// the timers it waits for move together.
beforeEach(() => {
  vi.useFakeTimers();
  signInAs('ana');
});
afterEach(() => {
  authStore.getState().clear();
  toast.clear();
  vi.useRealTimers();
});

/** Closes half of a position that the user saw with a size of 1. Returns the kind of the last toast. */
async function closeHalf(positionId: string): Promise<string | undefined> {
  // The part is sized from 1, so checkSize compares 1 with the quantity in the list as numbers.
  const half = { positionId, pair: 'SUIUSDT', exchange: 'bybit', qty: '0.5', of: '1' } as const;
  runMutation(partialCloseMutation, half, 'hand').catch(() => {});
  // Four seconds outlast PATIENCE_MS, so a list that never answers has been given up and the close
  // sent or refused.
  await vi.advanceTimersByTimeAsync(4_000);
  return toastStore.getState().toasts.at(-1)?.variant;
}

// Ids differ between cases because lastSizes lives as long as the module. '1.0' equals '1' as a
// number; 0.5 does not, so OtherSize is thrown and nothing is posted.
test.each([
  ['p1', 'as the user saw it', () => [{ id: 'p1', qty: '1.0' }], 'success'],
  ['p2', 'half of that by now', () => [{ id: 'p2', qty: '0.5' }], 'warning'],
  ['p3', 'unknown, since the list fails', () => new Response('', { status: 500 }), 'success'],
])('no part is closed of a position that is known to have another size: %s is %s', async (id, _, list, told) => {
  const asked = stubService({ 'GET /positions': list, [`POST /positions/${id}/close-partial`]: () => ({}) });
  expect(await closeHalf(id)).toBe(told);
  expect(asked.includes(`POST /positions/${id}/close-partial`)).toBe(told === 'success');
});

// The first close leaves size 1 in lastSizes. With no list to contradict it, the second finds the
// same size there and stops.
test('half of a position is not closed twice while the list does not answer', async () => {
  stubService({ 'GET /positions': () => new Promise<never>(() => {}), 'POST /positions/p4/close-partial': () => ({}) });
  expect([await closeHalf('p4'), await closeHalf('p4')]).toEqual(['success', 'warning']);
});

// A 502 leaves the outcome open, so treats remembers the size just as succeeded does.
test.each([
  ['p6', 'is closed', () => ({}), 'success'],
  ['p7', 'may be closed', () => new Response('', { status: 502 }), 'error'],
])(
  'while the list still has the old size of %s, of which half %s, no other half is closed',
  async (id, _, answer, told) => {
    stubService({ 'GET /positions': () => [{ id, qty: '1' }], [`POST /positions/${id}/close-partial`]: answer });
    expect([await closeHalf(id), await closeHalf(id)]).toEqual([told, 'warning']);
    // By now the list is right: the user has bought that much again.
    await vi.advanceTimersByTimeAsync(20_000);
    // LISTED_AFTER_CLOSE_MS has passed, so the listed size counts again.
    expect(await closeHalf(id)).toBe(told);
  },
);

test.each([
  ['its user signs out', () => authStore.getState().clear()],
  ['the device sleeps', () => vi.setSystemTime(Date.now() + 3_600_000)],
])('no part is closed when %s before the position is loaded', async (_, happen) => {
  // The list stays pending, so the event falls between the question and its answer.
  const asked = stubService({ 'GET /positions': () => new Promise<never>(() => {}) });
  const closing = closeHalf('p5');
  happen();
  await closing;
  expect(asked).toEqual(['GET /positions']);
});
