/*
 * Runs one grid bot on a test account through a fall and a rise of the price, then reads its
 * report three times: while the bot exists, after its removal, and for a span in which it closed
 * nothing. The steps share one account, so their order matters.
 */
import { expect, test } from 'vitest';
import { DAY, HOUR } from '#base/durations';
import { pairNamed } from '#service/prices/pairs';
import { gridFor } from '#service/world/bots/testBots';
import { testAccount } from '#service/world/exchange/testAccount';
import { botsReport } from './botsReport';

const BTC = pairNamed('BTCUSDT');

test('the report lists each level that a grid has closed, even after the grid was removed', () => {
  const { account, prices, leap, wallet } = testAccount();
  prices.setPrice(BTC, 100_500);
  // Levels every 10,000 from 80,000 on, with 1,000 dollars for each.
  const plan = { count: 4, spacing: 'arithmetic', capital: 5000 } as const;
  const { id } = account.bots.add(gridFor(wallet, { leverage: 1, plan }));
  account.bots.start(id);
  for (const price of [89_000, 101_000]) leap(BTC, price);
  // The end of a span is exclusive, so `now + 1` still takes in a trade closed in this very
  // second.
  const now = account.now();
  // The report is for a time zone 14 hours ahead, where 10:37 UTC belongs to the next day.
  const report = botsReport(account, { from: now - HOUR, to: now + 1 }, 14 * HOUR);
  const unit = {
    type: 'grid_close',
    reason: null,
    level: 2,
    price: 100_000,
    avg_entry: 90_000,
    qty: 0.011,
    pnl: 108.75,
  };
  expect(report.bots).toMatchObject([
    { bot_id: id, deleted: false, lifetime_pnl: 108.75, window: { count: 1, buy_fills: 3 }, items: [unit] },
  ]);
  // A move of 10,000 times 0.011 is 110, and the negative fee takes it down to 108.75.
  expect(report.bots[0]?.items[0]).toMatchObject({ gross: 110, fee: -1.25, funding: 0 });
  const counted = { pnl: 108.75, count: 1, wins: 1, losses: 0 };
  // 10:37 plus 14 hours is 00:37, hence hour 0.
  expect(report).toMatchObject({
    totals: { pnl: 108.75, grid_count: 1, dca_count: 0, best_unit: 108.75, gross_loss: 0 },
    units_by_day: { '2026-05-15': counted },
    units_by_hour: { 0: 108.75 },
    units_by_reason: { GRID_CLOSE: 1 },
  });
  account.bots.remove(id);
  const after = botsReport(account, { from: now - HOUR, to: now + DAY }, 0);
  // Removing the bot closes what it still held, which adds a second unit after the first.
  expect(after.bots).toMatchObject([{ deleted: true, status: 'terminated', items: [unit, { reason: 'stop_close' }] }]);
  expect(botsReport(account, { from: now + HOUR, to: now + DAY }, 0).bots).toEqual([]);
});
