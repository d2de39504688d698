/*
 * Checks the history and figures of bot pages together with the engine functions that they rely
 * on. Bots are made from sample wire records and changed per case, so each test shows just the
 * fields that matter to it. Estimates get a fixed clock, while the figures of the paused plan read
 * the service clock themselves.
 */
import { expect, test } from 'vitest';
import { botFailure } from '#engines/bots/botFailure';
import { toDcaBot } from '#engines/bots/DcaBot';
import { estimateNextDcaBuy } from '#engines/bots/estimateNextDcaBuy';
import { toGridBot } from '#engines/bots/GridBot';
import { liveBotPnl } from '#engines/bots/liveBotPnl';
import { wireDca, wireGrid } from '#engines/bots/sampleBots';
import { dcaKpis } from './dcaKpis';
import { gridKpis } from './gridKpis';
import { dcaRows } from './history';

const bot = toDcaBot(wireDca, 0);
/**
 * One unit at the price of the amount spent, so the average entry is simply the mean of the
 * amounts.
 */
const buy = (ts: string, usd_spent: number) => ({ ts, price: usd_spent, qty: 1, usd_spent });

test('the average price of a DCA bot starts over with each deal', () => {
  // The first two are bought in the same second, the third in that of the exit.
  const days = ['01T00:00:00Z', '01T00:00:00Z', '03T00:00:00.400Z', '04T00:00:00Z'];
  // The first three buys share a deal: 100, then (100 + 80) / 2 = 90, then 240 / 3 = 80. The
  // fourth comes after the exit and starts again at 50.
  const fills = [100, 80, 60, 50].map((usd, index) => buy(`2026-03-${days[index]}`, usd));
  // Event times are in seconds and fills carry ISO text. Months count from 0 in Date.UTC, so 2 is
  // March.
  const exits = [{ event_type: 'position_closed', ts: Date.UTC(2026, 2, 3) / 1000, detail: { pnl_usd: '4.5' } }];
  const rows = dcaRows({ bot, fills, exits }).map(({ average, pnl, reason }) => [average, pnl, reason]);
  expect(rows).toEqual([
    [50, null, 'Executed'],
    [null, 4.5, 'Manual'],
    [80, null, 'Executed'],
    [90, null, 'Executed'],
    [100, null, 'Executed'],
  ]);
});

test('a DCA bot has bought and sold on the same days as in the journal, which go by the time zone of the user', () => {
  // 18:00 UTC already falls on the next day in the time zone that the test expects, so a day taken
  // from UTC would fail here.
  const exits = [{ event_type: 'position_closed', ts: Date.UTC(2026, 2, 3, 18) / 1000, detail: { pnl_usd: '4.5' } }];
  const rows = dcaRows({ bot, fills: [buy('2026-03-01T18:00:00Z', 100)], exits });
  expect(rows.map(({ day }) => day)).toEqual(['2026-03-04', '2026-03-02']);
});

test('a neutral grid with only a short position shows its entry, margin and exposure', () => {
  // The lot is worth 0.2149 × 300 = 64.47, which is the exposure. At 2× its margin is half of
  // that, 32.235, shown as $32.24.
  const lots = { avg_entry_short_usd: 0.2149, open_lots: [{ p: 0.2149, q: 300, side: 'short' }] };
  const neutral = toGridBot({ ...wireGrid, ...lots, direction: 'neutral', leverage: 2 }, 0);
  const result = { ...liveBotPnl(neutral, 0.22, 0), price: 0.22, isOld: false, capital: 300 };
  const texts = Object.fromEntries(gridKpis({ bot: neutral, result }).map(({ id, text }) => [id, text]));
  expect(texts).toMatchObject({ 'grid.avgEntry': '$0.2149', 'dca.invested': '$32.24', exposure: '$64.47 · 2×' });
});

/**
 * Buys once a day at 09:00 UTC. The cases below change the schedule, the status or the last fill.
 */
const daily = {
  ...bot,
  status: 'running',
  scheduleMode: 'interval',
  cycleMode: false,
  intervalHours: 24,
  intervalMinutes: null,
  createdAt: '2026-03-01T10:00:00Z',
  buyTimeUtc: '09:00',
};

// The clock stands at 23:00 on 3 March. After a buy at 22:00 that day, 09:00 on the 4th would be
// only 11 hours later, so the buy moves to the 5th.
test.each([
  ['the next day at its time', daily, '2026-03-03T09:00:05Z', '2026-03-04T09:00:00.000Z'],
  ['a day later when the last buy came late', daily, '2026-03-03T22:00:00Z', '2026-03-05T09:00:00.000Z'],
  ['now when it has never bought', daily, null, '2026-03-03T23:00:00.000Z'],
  ['due when its time has passed', daily, '2026-03-01T12:00:00Z', 'due'],
  ['unknown when it buys by hand', { ...daily, scheduleMode: 'manual' }, null, null],
])('the next buy of a daily bot is %s', (_, one, lastFill, expected) => {
  // An estimate is a time in ms, 'due' or null; the last two are compared as they are.
  const next = estimateNextDcaBuy(one, lastFill, Date.UTC(2026, 2, 3, 23));
  expect(typeof next === 'number' ? new Date(next).toISOString() : next).toBe(expected);
});

// With 100 invested under a lock of 105 only 5 is left, which already counts as having reached the
// lock.
test.each([
  ['buys as soon as it is resumed', {}, 'Begitu dilanjutkan'],
  ['waits for its filters', { signalFilters: ['rsi'] }, null],
  ['has reached its capital lock', { capitalLock: 105, investedUsd: 100, holdings: 1 }, null],
])('the page of a paused plan that has missed a date and %s tells what follows', (_, change, expected) => {
  const paused = { ...daily, ...change, status: 'paused' };
  const result = { ...liveBotPnl(paused, null, 0), price: null, isOld: false, capital: 100 };
  // The single fill is from 1 March, so a daily plan has missed its date by the time the service
  // clock is read.
  const kpis = dcaKpis({
    bot: paused,
    fills: [buy('2026-03-01T12:00:00Z', 10)],
    exits: [],
    events: [],
    result,
    mmr: 0,
  });
  expect(kpis.at(-1)).toMatchObject({ id: 'dca.nextBuy', text: expected });
});

test.each([
  ['an error after the last fill', 11, 'Insufficient balance', 'margin'],
  ['an error in the same second', 10, 'x', null],
  ['another refusal', 12, 'rejected', 'other'],
])('the page of a bot shows the right failure after %s', (_, ts, error, expected) => {
  // The fill is at second 10. An error counts only if it is later than that, so one in the same
  // second is taken as settled.
  const events = [
    { event_type: 'dca_buy_error', ts, detail: { error } },
    { event_type: 'dca_buy_fill', ts: 10 },
  ];
  expect(botFailure(events)).toBe(expected);
});
