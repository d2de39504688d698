/*
 * Checks how executions of a bot are summed up, how long a bot has held and which direction label
 * it gets. The cases share two bots and a few units, each made by spreading the one before and
 * changing only what matters to the case. Expected figures are matched partially, so a case names
 * just the fields it is about.
 */
import { expect, test } from 'vitest';
import type { BotUnit, JournalBot } from '#records/journal';
import { executionOf } from './BotExecution';
import { botHoldMinutes } from './botHoldMinutes';
import { botDirectionLabel } from './botTexts';

/**
 * Times of units and bots are in seconds, whereas the `now` passed to `botHoldMinutes` is in
 * milliseconds.
 */
const unit: BotUnit = { ts: 100, type: 'cycle_close', reason: 'tp', price: 110, avg_entry: 100, qty: 1, pnl: 5 };
const bot: JournalBot = {
  bot_id: 'b1',
  kind: 'dca',
  pair: 'BTCUSDT',
  exchange: 'bybit',
  status: 'stopped',
  deleted: false,
  direction: null,
  created_at: 60,
  lifetime_pnl: null,
  window: { count: 0, wins: 0, losses: 0, pnl: 0, buy_fills: 0 },
  items: [{ ...unit, ts: 660 }, unit],
};
const grid: JournalBot = { ...bot, kind: 'grid' };
const gridClose: BotUnit = { ...unit, type: 'grid_close', price: 50, qty: 2, pnl: 1 };
const loss: BotUnit = { ...unit, ts: 200, avg_entry: 110, price: null, pnl: -2 };

// Entries average (100 + 110) / 2 = 105, and the percentage divides the summed result 3 by the
// summed cost 210. A missing price or entry is left out of its average.
test.each([
  ['cycles of a DCA bot', bot, [unit, loss], { entry: 105, exit: 110, pnl: 3, pnlPct: (3 / 210) * 100, ts: 200 }],
  ['a cycle without an entry', bot, [unit, { ...loss, avg_entry: null }], { entry: 100, qty: 2 }],
  ['a single cycle', bot, [{ ...unit, qty: null }], { entry: 100, pnlPct: null, qty: null }],
  ['a single grid', grid, [gridClose], { entry: null, exit: 50, pnlPct: 1 }],
  ['grids', grid, [gridClose, gridClose], { entry: null, pnl: 2, pnlPct: 1, wins: 2, losses: 0, fee: null }],
  ['what ended a grid bot', grid, [loss], { entry: 110, exit: null, losses: 1 }],
] as const)('%s', (_, owner, units, figures) => {
  expect(executionOf(owner, units)).toMatchObject(figures);
});

// From 60 to the closing at 660 are 600 s, or 10 minutes; up to now are 6000 s, or 100.
test('the holding time of a bot ends at its last closing, or now while it runs', () => {
  const now = 6_060_000;
  expect(botHoldMinutes(bot, now)).toBe(10);
  expect(botHoldMinutes({ ...bot, status: 'running' }, now)).toBe(100);
  expect(botHoldMinutes({ ...bot, items: [] }, now)).toBe(100);
  expect(botHoldMinutes({ ...bot, created_at: 0 }, now)).toBeNull();
});

test.each([
  [bot, 'BUY'],
  [grid, '—'],
  [{ ...grid, direction: 'Neutral' }, 'SIDEWAYS'],
  [{ ...bot, direction: 'short' }, 'SELL'],
  [{ ...bot, direction: 'hedged' }, 'HEDGED'],
])('a bot has the right label for its direction', (owner, label) => {
  expect(botDirectionLabel(owner)).toBe(label);
});
