// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { toast, toastStore } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import { type OrderQuestion, useOrderQuestion } from './useOrderQuestion';

/**
 * Checks when an open question about an order closes by itself and whether the user gets a toast.
 * Before each test the panel is drawn at a price of 30 and the question opened. Tests then render
 * other props through `show` or move the clock, and read the newest `question`.
 */
let question: OrderQuestion;
let show: Awaited<ReturnType<typeof draw>>['show'];

function Panel({ livePrice, isSent }: { readonly livePrice: number; readonly isSent?: boolean }) {
  question = useOrderQuestion({ exchange: 'bybit', livePrice, hold: () => {} }, 10, isSent);
  return null;
}

const hasToast = () =>
  toastStore.getState().toasts.some(({ message }) => message === translate('orderPanel.orderHeldUp'));

beforeEach(async () => {
  vi.useFakeTimers();
  ({ show } = await draw(<Panel livePrice={30} />));
  await act(async () => question.ask(true));
});

afterEach(async () => {
  await clearPage();
  toast.clear();
  vi.useRealTimers();
});

test('a question closes for good when the price is lost, unless its order was sent', async () => {
  await show(<Panel livePrice={0} isSent />);
  expect([question.isOpen, hasToast()]).toEqual([true, false]);
  await show(<Panel livePrice={0} />);
  expect([question.isOpen, hasToast()]).toEqual([false, true]);
  // The price is back, but the withdrawal has reset the question's state instead of just hiding
  // it.
  await show(<Panel livePrice={28} />);
  expect(question.isOpen).toBe(false);
});

test.each([
  { minutes: 4, counts: true },
  { minutes: 6, counts: false },
])('a yes after $minutes minutes counts: $counts', async ({ minutes, counts }) => {
  // Moves the date without running timers, so the answer depends on the comparison made at the
  // yes.
  vi.setSystemTime(Date.now() + minutes * 60_000);
  expect(await act(async () => question.isInTime())).toBe(counts);
  expect([question.isOpen, hasToast()]).toEqual([counts, !counts]);
});
