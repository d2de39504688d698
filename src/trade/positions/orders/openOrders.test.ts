// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import type { ListedOrder } from '#core/data/trading/settlingStore';
import { loadDismissedLimits, saveDismissedLimits } from './dismissedLimits';
import { nearestFirst } from './nearestFirst';
import { orderExpiryLabel } from './orderExpiryLabel';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

afterEach(() => {
  vi.useRealTimers();
  // Ids saved by one test would otherwise be loaded by the next.
  localStorage.clear();
});

test.each([
  [20_000, 'exp 1m'],
  [59 * MINUTE, 'exp 59m'],
  [48 * HOUR - MINUTE, 'exp 47j'],
  [49 * HOUR, 'exp 2 hari'],
  [0, 'exp'],
  [Number.NaN, 'exp'],
])('an order that expires in %i ms shows %s', (left, label) => {
  // The clock stands still between building the expiry and reading the label. If it ran on, 59
  // minutes could already have become 58.
  vi.useFakeTimers({ now: Date.UTC(2026, 4, 14) });
  // NaN fails `left >= 0`, so its row passes text that is no date, and the label must still be
  // plain "exp".
  expect(orderExpiryLabel(left >= 0 ? new Date(Date.now() + left).toISOString() : '?')).toBe(label);
});

test('orders are sorted by distance from the market, after those being placed and before those without a price', () => {
  const order = (id: string, price: ListedOrder['price'], settling = false): ListedOrder => ({
    id,
    price,
    settling,
    pair: id === 'quiet' ? 'XUSDT' : 'BTCUSDT',
    exchange: 'bybit',
    type: 'limit',
    direction: 'long',
    source: 'MANUAL',
    qty: '1',
    sl: null,
    tp1: null,
    tp2: null,
    tp3: null,
    tps: [],
    status: 'pending',
    fill_qty: '0',
    avg_fill_price: null,
    created_at: '',
    expires_at: null,
  });
  const rows = [
    order('quiet', '1'),
    order('none', null),
    order('far', '80'),
    order('near', '101'),
    order('new', '1', true),
  ];
  // Against a market price of 100, "near" is 0.01 away and "far" 0.2. "new" is 0.99 away but leads
  // because it is settling. "quiet" lacks a market price and "none" a price of its own, so both
  // count as infinitely far and keep their order.
  const listed = nearestFirst(rows, (pair) => (pair === 'BTCUSDT' ? 100 : null));
  expect(listed.map(({ id }) => id)).toEqual(['new', 'near', 'far', 'quiet', 'none']);
});

test('the latest 50 dismissed notices are kept, and damaged entries are ignored', () => {
  // Of o0 to o59, the first ten are dropped on saving.
  saveDismissedLimits(new Set(Array.from({ length: 60 }, (_, index) => `o${index}`)));
  expect([...loadDismissedLimits()].slice(-1)).toEqual(['o59']);
  expect(loadDismissedLimits().size).toBe(50);
  for (const [text, ids] of [
    ['{', []],
    ['{"a":1}', []],
    ['["a",1,null,"b"]', ['a', 'b']],
  ] as const) {
    localStorage.setItem('cv.limitDitolak.ditutup.v1', text);
    expect([...loadDismissedLimits()]).toEqual(ids);
  }
});
