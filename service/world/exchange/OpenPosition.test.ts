/*
 * Checks the figures that an open position reports at a given mark price, and the amounts booked
 * when it is closed in two parts. Every case spreads one shared BTCUSDT long and overrides only
 * what it is about. Expected values are worked out by hand, so changing the shared position's
 * quantity, entry or leverage invalidates them.
 */
import BigNumber from 'bignumber.js';
import { expect, test } from 'vitest';
import { pairNamed } from '#service/prices/pairs';
import { closeShare } from './ClosedTrade';
import { type OrderedPosition, positionRecord } from './OpenPosition';

const none = new BigNumber(0);
const plan = { entryMethod: 'web', setup: null, timeframe: null, playbookId: null, tags: [] };
const long: OrderedPosition = {
  id: 'p1',
  pair: pairNamed('BTCUSDT'),
  wallet: { exchange: 'bybit', slot: 'manual', openedAt: 0 },
  source: 'MANUAL',
  direction: 'long',
  quantity: new BigNumber('0.123'),
  entry: new BigNumber('60000.3'),
  leverage: 10,
  stop: new BigNumber('58000'),
  stopSince: 0,
  targets: [],
  targetsSince: 0,
  openedAt: 0,
  since: 0,
  fees: none,
  funding: none,
  plan: { ...plan, targets: [], equity: none, risk: null },
  reached: [],
  isAtBreakEven: false,
};

// Long: 0.123 x 1000.4 = 123.0492, on a margin of 738.00369. Liquidated at 60000.3 x 0.9 / 0.995.
// Short: liquidated at 60000.3 x 1.1 / 1.005.
test.each([
  ['long', '61000.7', '123.0492', '16.67', '54271.6'],
  ['long', '60000.2', '-0.0123', '0', '54271.6'],
  ['short', '61000.7', '-123.0492', '-16.67', '65672'],
] as const)('a %s position at %s earned %s', (direction, mark, upnl_usd, upnl_pct, liq_price) => {
  // At 60000.2 the long loses 0.123 x 0.1 = 0.0123, about -0.0017% of the margin, which has to
  // come out as "0", not "-0".
  const record = positionRecord({ ...long, direction }, new BigNumber(mark));
  expect(record).toMatchObject({ upnl_usd, upnl_pct, liq_price, sl_price: '58000', tp_price: null });
});

test('an average entry is told with one decimal more than prices have, and the profit follows from all of them', () => {
  const averaged = { ...long, quantity: new BigNumber('100'), entry: new BigNumber('60000.0423729') };
  // 100 x (60001 - 60000.0423729) = 95.76271, whereas the shortened entry would give 96.
  expect(positionRecord(averaged, new BigNumber('60001'))).toMatchObject({
    entry_price: '60000.04',
    upnl_usd: '95.76271',
  });
});

test('a partial close books its share of the costs, in whole cents', () => {
  const held = { ...long, fees: new BigNumber('-4.05902'), funding: new BigNumber('0.9') };
  const exit = { id: 't1', price: new BigNumber('61000.7'), reason: 'MANUAL', feeRate: 0.00055, at: 60 } as const;
  const first = closeShare(held, { ...exit, quantity: new BigNumber('0.041') });
  // Profit 41.0164; fees 1.353007 for opening and 1.375566 for closing; funding 0.3.
  expect([first.trade.fee, first.trade.funding, first.trade.pnl].map(Number)).toEqual([-2.73, 0.3, 38.59]);
  if (!first.rest) throw new Error('Nothing is left');
  // Closing exactly what is left takes the remaining costs undivided, so the rounded shares of
  // both parts add up to the original fees and funding.
  const second = closeShare(first.rest, { ...exit, quantity: first.rest.quantity });
  // Profit 82.0328 is booked as 82.03, and 82.03 - 5.46 + 0.6 = 77.17.
  expect([second.trade.fee, second.trade.funding, second.trade.pnl].map(Number)).toEqual([-5.46, 0.6, 77.17]);
  expect(second.rest).toBeNull();
});
