/*
 * Checks a newly started world in which 'trader' already has positions, trades and resting orders,
 * while another user has no positions. `startWorld` builds a separate world for each test, so an
 * order cancelled in one is still pending in the next. Events sent to users are collected in
 * `told`, which shows what was announced and what wasn't.
 */
import { expect, test } from 'vitest';
import { createPeople } from '#service/people/createPeople';
import { createPrices } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';
import { createWorld } from './createWorld';

function startWorld() {
  // Months count from 0, so 4 is May. The clock stands still, which the exact counts in these
  // tests rely on.
  const at = Date.UTC(2026, 4, 14, 10, 37, 25);
  const prices = createPrices(() => at);
  const told: unknown[] = [];
  const tell = (user: string, event: { readonly type: string }) => told.push([user, event.type]);
  const world = createWorld({ prices, people: createPeople(), tell });
  return { prices, world, told, account: world.of('trader').account };
}

test('the trader holds positions that the market allows', () => {
  const { prices, account, world } = startWorld();
  const positions = account.positions({});
  expect(positions).toHaveLength(3);
  for (const each of positions) {
    const held = pairNamed(each.pair);
    const time = Date.parse(each.created_at) / 1000;
    const since = prices.between(held, time, prices.now());
    // A long position has its stop below and a short one above. Sorting by number gives the lower
    // and upper limit for both, and the checks then show that the price has reached neither since
    // the entry.
    const [below, above] = [each.sl_price, each.tp_price].map(Number).sort((a, b) => a - b);
    expect(Number(each.entry_price)).toBe(prices.priceOf(held, time));
    expect(Number(each.mark_price)).toBe(prices.ticker(held).mark_price);
    expect(since.low).toBeGreaterThan(below ?? 0);
    expect(since.high).toBeLessThan(above ?? 0);
  }
  expect(account.positions({ source: 'AUTO' })).toMatchObject([{ direction: 'short' }]);
  expect(account.positions({ exchange: 'okx' })).toEqual([]);
  expect(world.of('new').account.positions({})).toEqual([]);
});

test('the trader has months of wins and losses behind them, and nobody is told of it again', () => {
  const { account, told } = startWorld();
  const trades = account.book.trades();
  // A trade that ended at exactly zero counts as no win but still belongs to the total.
  const wins = trades.filter(({ pnl }) => pnl.gt(0)).length / trades.length;
  expect(trades.length).toBeGreaterThan(120);
  expect(wins).toBeGreaterThan(0.35);
  expect(wins).toBeLessThan(0.7);
  expect(told).toEqual([]);
});

test('a resting order is cancelled once', () => {
  const { account, told } = startWorld();
  const pending = () => account.orders({ status: 'pending' }, 10).data;
  const [order, ...others] = pending();
  const id = order?.id ?? '';
  expect(account.cancelOrder(id)).toMatchObject({ id, status: 'cancelled' });
  expect(pending()).toEqual(others);
  expect(account.orders({ status: 'cancelled' }, 10).data).toContainEqual(expect.objectContaining({ id }));
  expect(told).toEqual([['trader', 'trade.lifecycle.closed']]);
  // The order still exists but is no longer pending, which is a conflict. An id that was never
  // there is not found instead.
  expect(() => account.cancelOrder(id)).toThrow(expect.objectContaining({ status: 409 }));
  expect(() => account.cancelOrder('x')).toThrow(expect.objectContaining({ status: 404 }));
});

test('orders come in pages', () => {
  const { account } = startWorld();
  const all = account.orders({ status: 'pending' }, 100);
  expect(all).toMatchObject({ data: [{}, {}, {}], cursor_next: null });
  // Two of the three orders fit, so the rest needs the cursor. Joined, the pages must equal the
  // full list, with no order skipped or repeated.
  const first = account.orders({ status: 'pending' }, 2);
  const second = account.orders({ status: 'pending' }, 2, first.cursor_next ?? '');
  expect([...first.data, ...second.data]).toEqual(all.data);
  expect(second.cursor_next).toBeNull();
});
