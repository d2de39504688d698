/*
 * Checks when a price counts as entering a band, given what was seen at the last check. The tests
 * move a clock by hand and force crossings with `setPrice`, or compare the result with a plain
 * search through each second. The `seen` value carries the state from one check to the next, so a
 * caller has to pass on the one it got back.
 */
import { expect, test } from 'vitest';
import { createPrices } from './createPrices';
import { entriesInto, nextEntry, type Seen, seenAt } from './nextEntry';
import { pairNamed } from './pairs';

const BTC = pairNamed('BTCUSDT');
const AT = Date.UTC(2026, 4, 14, 10, 37, 25);
/**
 * In milliseconds, like the clock, while `prices.now()` and the times of entries are in seconds.
 */
const HOURS = 3600_000;

/** Finds the entry by checking every second. */
function firstInBand(prices: ReturnType<typeof createPrices>, low: number, high: number, from: number, to: number) {
  for (let time = from; time <= to; time++) {
    const bar = prices.between(BTC, time, time);
    // Two ranges overlap when neither lies wholly above the other, so touching an edge counts.
    if (bar.low <= high && bar.high >= low) return time;
  }
  return null;
}

test('an entry is found in the second in which the price enters the band', () => {
  let at = AT;
  const prices = createPrices(() => at);
  const price = prices.priceOf(BTC);
  const seen = { time: prices.now(), price };
  at += 5 * HOURS;
  const since = prices.between(BTC, seen.time + 1, prices.now());
  // With a share of 1, the band's lower edge is the highest price itself, which is reached but not
  // passed.
  for (const share of [0.2, 0.5, 0.9, 1]) {
    const edge = price + (since.high - price) * share;
    const band = { low: edge, high: edge + 500 };
    expect(nextEntry(prices, BTC, band, seen, prices.now())).toBe(
      firstInBand(prices, band.low, band.high, seen.time + 1, prices.now()),
    );
  }
  expect(nextEntry(prices, BTC, { low: since.high + 1, high: since.high + 2 }, seen, prices.now())).toBeNull();
});

test('a price inside the band has to leave before it can enter again', () => {
  let at = AT;
  const prices = createPrices(() => at);
  prices.setPrice(BTC, 60_000);
  const seen = seenAt(prices, BTC, prices.now());
  const band = { low: 59_000, high: 61_000 };
  at += 10_000;
  expect(nextEntry(prices, BTC, band, seen, prices.now())).toBeNull();
  // This leaves the band, but an entry needs the return below. `seen` stays the same throughout,
  // so the last search has to notice both.
  prices.setPrice(BTC, 70_000);
  at += 10_000;
  expect(nextEntry(prices, BTC, band, seen, prices.now())).toBeNull();
  prices.setPrice(BTC, 60_500);
  expect(nextEntry(prices, BTC, band, seen, prices.now())).toBe(prices.now());
});

test('a price that is set in the second of the last check counts', () => {
  const prices = createPrices(() => AT);
  prices.setPrice(BTC, 60_000);
  const seen = seenAt(prices, BTC, prices.now());
  const above = { low: 65_000, high: 66_000 };
  expect(nextEntry(prices, BTC, above, seen, prices.now())).toBeNull();
  // The clock has not moved since `seen` was taken, and the price jumps over the whole band from
  // 60,000 to 70,000.
  prices.setPrice(BTC, 70_000);
  expect(nextEntry(prices, BTC, above, seen, prices.now())).toBe(prices.now());
});

test('each band pauses for itself after an entry, also when the price is checked rarely', () => {
  let at = AT;
  const prices = createPrices(() => at);
  const start = { time: prices.now(), price: prices.priceOf(BTC) };
  at += 72 * HOURS;
  const bands = [0.999, 1.001].map((factor) => ({ low: start.price * factor, high: start.price * factor + 20 }));
  const run = (step: number) => {
    let seen: Seen = start;
    const all = [];
    // With a step of 72 hours this runs once, and with 600 seconds it runs 432 times.
    for (let to = start.time + step; to <= prices.now(); to += step) {
      const found = entriesInto(prices, BTC, bands, seen, to);
      all.push(...found.entries);
      // Without this, each check would search from the start again and report old entries twice.
      seen = found.seen;
    }
    return all;
  };
  const atOnce = run(72 * 3600);
  // One entry for each band, the upper one first.
  expect(atOnce.map(({ band }) => band)).toEqual(bands.toReversed());
  expect(run(600)).toEqual(atOnce);
});

// The price crosses 61,000 on its way up, which is the first report. On its way down, a level of
// 61,005 is within the drift of 10 and counts as the same one, while 61,015 counts as new and is
// reported too.
test.each([
  [5, 1],
  [15, 2],
])('a level that may drift by 10 and has moved by %i is reported %i times when it is crossed again', (moved, times) => {
  let at = AT;
  const prices = createPrices(() => at);
  prices.setPrice(BTC, 60_000);
  let seen = seenAt(prices, BTC, prices.now());
  let count = 0;
  for (const [level, price] of [
    [61_000, 62_000],
    [61_000 + moved, 60_000],
  ] as const) {
    at += 60_000;
    prices.setPrice(BTC, price);
    // The band is a new object each time, so it can't be recognised by identity.
    const found = entriesInto(prices, BTC, [{ low: level, high: level, drift: 10 }], seen, prices.now());
    count += found.entries.length;
    seen = found.seen;
  }
  expect(count).toBe(times);
});
