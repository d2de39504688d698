import BigNumber from 'bignumber.js';
import { expect, test } from 'vitest';
import { createPrices } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';
import { createWorld } from './createWorld';
import { type OpenPosition, positionRecord } from './OpenPosition';

const long: OpenPosition = {
  id: 'p1',
  pair: pairNamed('BTCUSDT'),
  exchange: 'bybit',
  source: 'MANUAL',
  direction: 'long',
  quantity: new BigNumber('0.123'),
  entry: new BigNumber('60000.3'),
  leverage: 10,
  stop: new BigNumber('58000'),
  targets: [],
  openedAt: 0,
};

// Long: 0.123 x 1000.4 = 123.0492, on a margin of 738.00369. Liquidated at 60000.3 x 0.9 / 0.995.
// Short: liquidated at 60000.3 x 1.1 / 1.005.
test.each([
  ['long', '61000.7', '123.0492', '16.67', '54271.6'],
  ['long', '60000.2', '-0.0123', '0', '54271.6'],
  ['short', '61000.7', '-123.0492', '-16.67', '65672'],
] as const)('a %s position at %s earned %s', (direction, mark, upnl_usd, upnl_pct, liq_price) => {
  const record = positionRecord({ ...long, direction }, new BigNumber(mark));
  expect(record).toMatchObject({ upnl_usd, upnl_pct, liq_price, sl_price: '58000', tp_price: null });
});

function startWorld() {
  const at = Date.UTC(2026, 4, 14, 10, 37, 25);
  const prices = createPrices(() => at);
  const told: unknown[] = [];
  const world = createWorld({ prices, traders: ['trader'], tell: (user, event) => told.push([user, event.type]) });
  return { prices, world, told, account: world.of('trader').account };
}

test('the trader holds positions that the market allows', () => {
  const { prices, account, world } = startWorld();
  const positions = account.positions({});
  expect(positions).toHaveLength(2);
  for (const each of positions) {
    const held = pairNamed(each.pair);
    const time = Date.parse(each.created_at) / 1000;
    const since = prices.between(held, time, prices.now());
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

test('a resting order is cancelled once', () => {
  const { account, told } = startWorld();
  const [order] = account.orders({ status: 'pending' }, 10).data;
  const id = order?.id ?? '';
  expect(account.cancelOrder(id)).toMatchObject({ id, status: 'cancelled' });
  expect(account.orders({ status: 'pending' }, 10).data).toEqual([]);
  expect(account.orders({ status: 'cancelled' }, 10).data).toMatchObject([{ id }]);
  expect(told).toEqual([['trader', 'trade.lifecycle.closed']]);
  expect(() => account.cancelOrder(id)).toThrow(expect.objectContaining({ status: 409 }));
  expect(() => account.cancelOrder('x')).toThrow(expect.objectContaining({ status: 404 }));
});

test('orders come in pages', () => {
  const { account } = startWorld();
  const all = account.orders({}, 100);
  expect(all).toMatchObject({ data: [{}, {}, {}], cursor_next: null });
  const first = account.orders({}, 2);
  const second = account.orders({}, 2, first.cursor_next ?? '');
  expect([...first.data, ...second.data]).toEqual(all.data);
  expect(second.cursor_next).toBeNull();
});
