/*
 * Checks the zones on two levels. Hand-made bars go straight to `findZones`, where the expected
 * zone can be worked out by hand. Generated prices go through `createDetector`, on a clock that
 * the test itself moves, to compare the presets and to look at the past.
 */
import { expect, test } from 'vitest';
import type { Candle } from '#records/market';
import { createPrices } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';
import { createDetector } from './createDetector';
import { findZones } from './findZones';

const bar = (open: number, high: number, low: number, close: number): Omit<Candle, 'time'> => ({
  open,
  high,
  low,
  close,
  volume: 1,
});
/**
 * Each calm bar spans 2. The base spans only 1.2, and the jump closes 5.4 above the base's high,
 * so the base is both narrow and left quickly.
 */
const calm = Array.from({ length: 20 }, () => bar(100, 101, 99, 100));
const base = bar(100, 100.6, 99.4, 100.2);
const jump = bar(100.2, 106, 100.2, 106);
/**
 * Bars open 60 seconds apart. After 20 calm ones, the base opens at 1200 and the jump at 1260,
 * which are the zone's `start` and `found`.
 */
const timed = (bars: readonly Omit<Candle, 'time'>[]): Candle[] => bars.map((each, i) => ({ ...each, time: i * 60 }));

test('a strong move away leaves a zone at its base until a bar closes on the other side', () => {
  const zone = { direction: 'BUY', low: 99.4, high: 100.2, start: 20 * 60, found: 21 * 60, visits: 0 };
  // The bars of a fall may form zones of their own, so the broken case looks only for one that
  // starts at the base.
  const isOfBase = ({ start }: { readonly start: number }) => start === zone.start;
  const zonesAfter = (...later: Omit<Candle, 'time'>[]) => findZones(timed([...calm, base, jump, ...later]));

  expect(zonesAfter()).toMatchObject([zone]);
  const visit = bar(106, 106, 99.9, 104);
  // The bar between the two visits stays above 100.2. Without it, both would count as one visit.
  expect(zonesAfter(visit, bar(104, 105, 103, 104), visit)).toMatchObject([{ ...zone, visits: 2 }]);
  // The close at 99 is below the zone's low of 99.4, which breaks it. The visits above dipped to
  // 99.9 but closed at 104.
  expect(zonesAfter(bar(106, 106, 98, 99)).filter(isOfBase)).toEqual([]);
  expect(findZones(timed([...calm, base, bar(100.2, 101, 100, 100.9)]))).toEqual([]);
});

test('a more sensitive detector shows every zone of a stricter one, and a replay uses no later bars', () => {
  let at = Date.UTC(2026, 4, 14, 10, 37, 25);
  const prices = createPrices(() => at);
  const detector = createDetector(prices);
  const btc = pairNamed('BTCUSDT');
  const found = (['permissive', 'aggressive', 'balanced', 'conservative'] as const).map((preset) =>
    detector.zones(btc, '60', preset),
  );
  expect(found[0]?.length).toBeGreaterThan(found[3]?.length ?? 0);
  // The presets run from loosest to strictest, so each list must be contained in the one before
  // it. The first is compared with itself.
  for (const [i, zones] of found.entries()) expect(found[i - 1] ?? zones).toEqual(expect.arrayContaining([...zones]));

  const [cursor] = prices.candles(btc, '60', 1);
  const then = detector.zones(btc, '60', 'permissive', cursor?.time);
  at += 40 * 24 * 3600_000;
  expect(detector.zones(btc, '60', 'permissive', cursor?.time).map(({ start }) => start)).toEqual(
    expect.arrayContaining(then.filter(({ found: bar }) => bar !== cursor?.time).map(({ start }) => start)),
  );
  // `found` is an opening time, so a zone confirmed by the cursor's own bar is still allowed.
  for (const { found: last } of detector.zones(btc, '60', 'permissive', cursor?.time))
    expect(last).toBeLessThanOrEqual(cursor?.time ?? 0);
});
