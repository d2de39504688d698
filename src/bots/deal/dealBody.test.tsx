// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { toDcaBot } from '#engines/bots/DcaBot';
import { wireDca } from '#engines/bots/sampleBots';
import type { WireDcaBot } from '#records/dcaBots';
import { DealBody } from './DealBody';
import { type DealBot, dealOf } from './DealBot';

/**
 * With 1 coin bought at $100, the price of 80 that most tests draw gives 1 × (80 − 100) = −$20, or
 * −20% of the $100 invested. The `unrealized` they pass has to agree with that.
 */
const open = {
  holdings: '1',
  invested_usd: '100',
  avg_entry_usd: '100',
  take_profit_pct: '4',
  so_count: 2,
  so_size_usd: '25',
} as const;
/**
 * One flag per rung. The rungs share index, price and margin, so the tests tell them apart by
 * count and `placed` alone.
 */
const ladder = (...placed: readonly boolean[]) =>
  placed.map((isPlaced) => ({ so_index: 1, trigger_price: 90, margin_usd: 25, placed: isPlaced }));
/**
 * No rung is live, and $100 invested leaves $5 below the lock of $105, less than an averaging
 * order of $25.
 */
const spent = { so_ladder_live: [], capital_lock: '105' } as const;
/**
 * `change` is spread last, so a case can override both the sample bot and the open deal.
 */
const live = (change: Partial<WireDcaBot>) => dealOf(toDcaBot({ ...wireDca, ...open, ...change }, 0));
const paper = (change: Partial<WireDcaBot>): DealBot => ({ ...live(change), isPaper: true });

// Columns: name, bot, start of the first line, start of the second. With `so_count` 2, a paper
// bot's `buys_count` of 1 leaves both averaging orders, 2 leaves one and 3 leaves none.
test.each([
  [
    'with an averaging order left',
    live({ so_ladder_live: ladder(true, false) }),
    '-5% · TP +4%',
    'Averaging order $50',
  ],
  ['that has made all of them', live({ so_ladder_live: ladder(true, true) }), 'TP +4%', 'Menahan posisi'],
  ['that would buy on if its capital lock allowed', live(spent), 'TP +4%', 'Capital lock tercapai'],
  ['of a single deal at a time', live({ ...spent, schedule_mode: 'continuous' }), 'TP +4%', 'Menahan posisi'],
  [
    'that was stopped',
    live({ so_ladder_live: ladder(true, false), status: 'stopped' }),
    'Menahan posisi',
    'Menahan posisi',
  ],
  ['on paper with both left', paper({ buys_count: 1 }), '-2% · TP +4%', 'Averaging order $25'],
  ['on paper with one left', paper({ buys_count: 2 }), '-5% · TP +4%', 'Averaging order $50'],
  ['on paper that has made all', paper({ buys_count: 3 }), 'TP +4%', 'Menahan posisi'],
])('the tile of a DCA bot %s shows its next step and its loss', async (_, bot, exits, next) => {
  await draw(<DealBody bot={bot} price={80} unrealized={-20} />);
  // The leading comma skips the first `.line`, which these cases don't check.
  const [, first, second] = [...document.querySelectorAll('.next-step .line')].map((line) => line.textContent);
  // The dollar loss starts with a true minus sign, the percentage below with a plain hyphen, so
  // the two can't be swapped.
  expect(first).toBe(`${exits}−$20.00 net`);
  expect(second).toBe(`${next}-20.00%`);
  // Without a `.course` element the left side is undefined and equals neither true nor false, so
  // the check fails instead of passing by accident.
  expect(document.querySelector('.course')?.textContent?.includes('TP')).toBe(exits.includes('TP'));
});

test('the tile of a stopped paper bot shows no next step', async () => {
  await draw(<DealBody bot={paper({ status: 'stopped' })} price={80} unrealized={-20} />);
  expect(document.querySelector('.next-step')).toBeNull();
});

// $100 at leverage 4 ties up $25 of margin, and a result of −$20 leaves $5. The price is null, so
// the value has to come from `unrealized`, whose sign counts the same way for both directions.
test.each(['long', 'short'])('a leveraged %s deal is worth its own margin and its result', async (direction) => {
  await draw(<DealBody bot={live({ leverage: 4, direction })} price={null} unrealized={-20} />);
  expect(document.body.textContent).toContain('Nilai sekarang $5');
});

// The total is the buys made plus the averaging orders still open. Three buys with one of two
// rungs placed give 3 + 1 = 4; without a known ladder, seven buys give 7/7.
test.each([
  ['all averaging orders and two buys by hand', { buys_count: 5, so_ladder_live: ladder(true, true) }, '5/5'],
  ['one averaging order and a buy by hand', { buys_count: 3, so_ladder_live: ladder(true, false) }, '3/4'],
  ['seven buys and an unknown ladder', { buys_count: 7 }, '7/7'],
  ['its first buy', { buys_count: 1, so_ladder_live: ladder(false, false) }, '1/3'],
])('a deal with %s never shows more buys than it can have', async (_, change, expected) => {
  await draw(<DealBody bot={live({ ...change, schedule_mode: 'continuous' })} price={80} unrealized={-20} />);
  expect(document.body.textContent).toMatch(new RegExp(`Beli +${expected}`));
});
