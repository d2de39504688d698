/*
 * Checks how wire records become bots, and the small conversions around them: age, coin name and
 * the copy of a grid. The clock is fixed, so ages can be compared as exact texts. Records may hold
 * strings, nulls or nonsense, and a bot must come out in every case tested here.
 */
import { expect, test } from 'vitest';
import type { WireGridBot } from '#records/gridBots';
import { toDcaBot } from './DcaBot';
import { formatRuntime } from './formatRuntime';
import { toGridBot } from './GridBot';
import { gridCloneOf } from './gridCloneOf';
import { pairToBase } from './pairToBase';
import { wireDca, wireGrid } from './sampleBots';

const now = Date.parse('2026-05-14T12:00:00Z');
const ago = (minutes: number) => new Date(now - minutes * 60_000).toISOString();

// A start in the future counts as less than a minute. Parts are rounded down, and from one day on
// the minutes are dropped: 26 hours and 5 minutes become one day and 2 hours.
test.each([
  [ago(-5), '<1m'],
  [ago(1.5), '1m'],
  [ago(180), '3j'],
  [ago(185), '3j 5m'],
  [ago(26 * 60 + 5), '1 hari 2j'],
  [ago(48 * 60), '2 hari'],
  ['yesterday', '—'],
])('a bot of %s is %s old', (time, age) => expect(formatRuntime(time, now)).toBe(age));

test.each([
  ['ETHUSDT', 'ETH'],
  ['SOLUSDC', 'SOL'],
  ['btcusd', 'btc'],
  ['FDUSDUSDT', 'FD'],
])('the coin of %s is %s', (symbol, base) => expect(pairToBase(symbol)).toBe(base));

test('figures become numbers, and missing fields get their default', () => {
  // "manual" is not accepted as a slot here and becomes null, whereas "bot" is kept below.
  expect(toGridBot({ ...wireGrid, account_slot: 'manual', dd_pct: null }, now)).toMatchObject({
    accountSlot: null,
    base: 'BTC',
    lowRange: 60000,
    pnlReal: 12.5,
    ddPct: null,
    direction: 'long',
    tf: '60',
    gridSpacingMode: 'geometric',
    runtime: '1j',
    activeAge: null,
  });

  expect(toDcaBot({ ...wireDca, account_slot: 'bot', so_enabled: null, holdings: '0.0125' }, now)).toMatchObject({
    accountSlot: 'bot',
    amountPerBuy: 10,
    holdings: 0.0125,
    investedUsd: null,
    avgEntry: null,
    signalFilters: [],
    combineLogic: 'AND',
    soEnabled: false,
    scheduleMode: 'hybrid',
  });
});

test('a record with missing or invalid figures still becomes a bot', () => {
  // Parsed from text because the compiler would refuse these values in a literal.
  const broken: WireGridBot = JSON.parse(
    '{"id":"b2","pair":"ETHUSDT","range_low":null,"capital_usd":"","resting_orders":{}}',
  );
  // An empty or missing amount must become NaN and not 0, which would look like a real figure.
  expect(toGridBot(broken, now)).toMatchObject({
    lowRange: Number.NaN,
    capital: Number.NaN,
    restingOrders: null,
    runtime: '—',
  });
});

test('a clone takes the settings of a grid bot, but neither its capital nor its history', () => {
  const running = toGridBot({ ...wireGrid, account_slot: 'bot' }, now);
  // The source is on the "bot" slot, but the clone has none. The empty spacing mode and the null
  // trailing levels are replaced by defaults.
  expect(gridCloneOf({ ...running, gridSpacingMode: '', trailingUpLevels: null })).toMatchObject({
    id: '',
    accountSlot: null,
    status: 'paused',
    capital: 0,
    pnlReal: 0,
    trades: 0,
    lowRange: 60000,
    gridCount: 9,
    gridSpacingMode: 'geometric',
    trailingUpLevels: 0,
  });
});
