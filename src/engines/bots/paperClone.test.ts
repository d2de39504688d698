/*
 * Follows one paper bot on its way to a real one: its order sizes are scaled to a real balance,
 * then a draft is built from its settings and such sizes.
 */
import { expect, test } from 'vitest';
import type { PaperHistoryItem } from '#records/dcaBots';
import { paperCloneOf } from './paperCloneOf';
import { scalePaperSizes } from './scalePaperSizes';

/**
 * `setelan` has no leverage, so the item's own 2 is used. The target exists only as the fraction
 * 0.05, which becomes 5 percent, and 720 hours are at least 168, so the interval is weekly.
 */
const item: PaperHistoryItem = {
  bot_id: 'paper-1',
  pair: 'BTCUSDT',
  exchange: 'bybit',
  leverage: 2,
  direction: 'short',
  status: 'STOPPED',
  sumber: 'aktif',
  punya_posisi: false,
  realized_net: 12,
  start_equity: 10_000,
  beli: 4,
  created_at: '2026-01-01T00:00:00Z',
  ended_at: null,
  fee_paid: 1,
  funding_paid: null,
  unrealized_saat_hapus: null,
  take_profit_pct: null,
  buy_size_usd: 20,
  setelan: { so_enabled: true, so_size_usd: '30', exit_mode: 'tp_target', exit_value: 0.05, interval_hours: 720 },
};

// A balance of 2500 against 10,000 on paper gives a ratio of 0.25, so 20 and 30 become 5 and 7.5,
// and only the 5 is below the minimum of 6. With 502.5, 20 becomes 1.005, a half cent that has to
// be rounded up.
test.each([
  [
    'an order that would be too small can be raised',
    2500,
    6,
    { perBuy: 5, averaging: 7.5 },
    { perBuy: 6, averaging: 7.5 },
  ],
  ['cents are rounded as on paper', 502.5, null, { perBuy: 1.01, averaging: 1.51 }, { perBuy: 1.01, averaging: 1.51 }],
  [
    'sizes are unknown without a balance',
    null,
    6,
    { perBuy: null, averaging: null },
    { perBuy: null, averaging: null },
  ],
])('sizes follow the real balance: %s', (_, balance, least, scaled, raised) => {
  expect(scalePaperSizes(item, balance, least)).toMatchObject({
    onPaper: { perBuy: 20, averaging: 30 },
    scaled,
    raised,
  });
});

test('a real bot starts with the direction and the target that its paper bot showed', () => {
  expect(paperCloneOf(item, { perBuy: 5, averaging: 7.5 })).toMatchObject({
    id: '',
    base: 'BTC',
    direction: 'short',
    takeProfitPct: 5,
    exitMode: 'tp_target',
    amountPerBuy: 5,
    soSizeUsd: 7.5,
    interval: 'weekly',
    leverage: 2,
    holdings: null,
    maxDdPct: 0,
  });
});
