import { expect, test } from 'vitest';
import type { WireDcaBot } from '#records/dcaBots';
import type { WireGridBot } from '#records/gridBots';
import { toDcaBot } from './DcaBot';
import { formatRuntime } from './formatRuntime';
import { toGridBot } from './GridBot';
import { gridCloneOf } from './gridCloneOf';
import { pairToBase } from './pairToBase';

const now = Date.parse('2026-05-14T12:00:00Z');
const ago = (minutes: number) => new Date(now - minutes * 60_000).toISOString();

test.each([
  [ago(-5), '<1m'],
  [ago(1.5), '1m'],
  [ago(180), '3h'],
  [ago(185), '3h 5m'],
  [ago(26 * 60 + 5), '1d 2h'],
  [ago(48 * 60), '2d'],
  ['yesterday', '—'],
])('a bot of %s is %s old', (time, age) => expect(formatRuntime(time, now)).toBe(age));

test.each([
  ['ETHUSDT', 'ETH'],
  ['SOLUSDC', 'SOL'],
  ['btcusd', 'btc'],
  ['FDUSDUSDT', 'FD'],
])('the coin of %s is %s', (symbol, base) => expect(pairToBase(symbol)).toBe(base));

const wire = {
  id: 'b1',
  pair: 'BTCUSDT',
  exchange: 'bybit',
  preset: 'custom',
  status: 'running',
  realized_pnl_usd: '12.50',
  unrealized_pnl_usd: -3,
  max_dd_pct: '15',
  daily_loss_limit: '0',
  capital_lock: '500',
  created_at: ago(60),
} as const;

test('figures become numbers, and what the service leaves out gets its usual value', () => {
  const grid: WireGridBot = {
    ...wire,
    range_low: '60000',
    range_high: '70000',
    grid_count: 10,
    capital_usd: '500',
    fills_count: 4,
  };
  expect(toGridBot({ ...grid, account_slot: 'manual', dd_pct: null }, now)).toMatchObject({
    accountSlot: null,
    base: 'BTC',
    lowRange: 60000,
    pnlReal: 12.5,
    ddPct: null,
    direction: 'long',
    tf: '60',
    gridSpacingMode: 'geometric',
    runtime: '1h',
    activeAge: null,
  });

  const dca: WireDcaBot = {
    ...wire,
    interval: 'daily',
    amount_per_buy: '20',
    trend_filter_enabled: false,
    trend_filter_rules: [],
    buys_count: 3,
    next_buy_at: null,
    holdings: '0.0125',
  };
  expect(toDcaBot({ ...dca, account_slot: 'bot', so_enabled: null }, now)).toMatchObject({
    accountSlot: 'bot',
    amountPerBuy: 20,
    holdings: 0.0125,
    investedUsd: null,
    avgEntry: null,
    signalFilters: [],
    combineLogic: 'AND',
    soEnabled: false,
    scheduleMode: 'hybrid',
  });
});

test('a bot whose figures are missing or nonsense still becomes one', () => {
  const broken: WireGridBot = JSON.parse(
    '{"id":"b2","pair":"ETHUSDT","range_low":null,"capital_usd":"","resting_orders":{}}',
  );
  expect(toGridBot(broken, now)).toMatchObject({
    lowRange: Number.NaN,
    capital: Number.NaN,
    restingOrders: null,
    runtime: '—',
  });
});

test('a clone takes the settings of a grid bot, and nothing of what that one has done', () => {
  const running = toGridBot(
    { ...wire, range_low: '90', range_high: 110, grid_count: 8, capital_usd: 500, fills_count: 7, account_slot: 'bot' },
    now,
  );
  expect(gridCloneOf({ ...running, gridSpacingMode: '', trailingUpLevels: null })).toMatchObject({
    id: '',
    accountSlot: null,
    status: 'paused',
    capital: 0,
    pnlReal: 0,
    trades: 0,
    lowRange: 90,
    gridCount: 8,
    gridSpacingMode: 'geometric',
    trailingUpLevels: 0,
  });
});
