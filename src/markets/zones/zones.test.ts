/*
 * Pins down how entries of the channel feed become zones, and how their timeframes, reward terms
 * and prices are written. The cases are tables of input and expected text, so a new rule usually
 * needs only a new row.
 */
import { expect, test } from 'vitest';
import { feedZonePrice } from '#core/format/prices';
import type { ChannelFeedItem } from '#records/zones';
import { type DeployTerms, normalizeZoneTf, rewardText } from './deployTerms';
import { chartCode, usableItems, zonesOfSymbol } from './feedZones';

const item = (id: string, ts: number, given: Partial<ChannelFeedItem> = {}): ChannelFeedItem => ({
  ...{ id, ts, symbol: 'BTCUSDT', direction: 'buy', interval: '60', zone_low: 1, zone_high: 2 },
  ...given,
});
const marked = { zone_low: 3, zone_high: 4, direction: 'SELL' };

test('incomplete entries are not shown, and a pair has the zones of its newest picture', () => {
  const items = [
    item('old', 1, { has_image: true, zones: [marked, marked] }),
    item('new', 3, { has_image: true, zones: [marked, { ...marked, direction: '' }] }),
    item('bare', 4),
    item('sideless', 5, { direction: '' }),
  ];
  // Newest first. The entry without a direction is dropped, although it is the newest of all.
  expect(usableItems(items).map(({ id }) => id)).toEqual(['bare', 'new', 'old']);
  // The bare entry is newer but has no picture, so the one with time 3 supplies the zones. Its
  // second zone has no direction, which leaves only the one with index 0.
  expect(zonesOfSymbol('BTCUSDT', items).map(({ id, direction }) => [id, direction])).toEqual([['new-0', 'SELL']]);
  // Without marked zones each usable entry is a zone itself, now from oldest to newest.
  const plain = items.map((each) => ({ ...each, zones: [] }));
  expect(zonesOfSymbol('BTCUSDT', plain).map(({ id }) => id)).toEqual(['old', 'new', 'bare']);
});

test.each([
  ['30', '30'],
  ['W', 'W'],
  ['1440', 'D'],
  ['h4', '240'],
  ['M5', '5'],
  ['120', null],
])('a zone on the timeframe "%s" is shown on the chart\'s %s', (tf, code) => {
  expect(chartCode(tf)).toBe(code);
});

// The spelling counts: "M30" is traded on 60, but a plain "30" on 15.
test.each([
  ['M30', '60'],
  ['30', '15'],
  ['120', '60'],
  ['D1', 'D'],
  ['', '60'],
  ['3', '5'],
  ['2880', 'D'],
])('a zone on the timeframe "%s" is traded on "%s"', (tf, traded) => {
  expect(normalizeZoneTf(tf)).toBe(traded);
});

// Without a third target the last number is ignored, so 2, 2, 1 passes. Targets may be equal but
// not fall, as 3, 2 does, and a third one that is switched on must have a value.
test.each<[Partial<DeployTerms>, string | null]>([
  [{ ratio: 2.5 }, '1:2.5'],
  [{ ratio: 10.5 }, null],
  [{ ratio: 0.9 }, null],
  [{ ratio: 'unclear' }, null],
  [{ mode: 'split', targets: [2, 2, 1] }, '1:2+1:2'],
  [{ mode: 'split', targets: [3, 2, 5] }, null],
  [{ mode: 'split', targets: [2, 3, null], hasThird: true }, null],
  [{ mode: 'split', targets: [2, 3, 3], hasThird: true }, '1:2+1:3+1:3'],
])('the terms %o are sent as %s', (given, text) => {
  const terms = { tf: '60', waitsForWick: true, mode: 'fixed', ratio: 2, targets: [2, 3, 5], hasThird: false } as const;
  expect(rewardText({ ...terms, ...given })).toBe(text);
});

test.each([
  [0.00005, '0.00005000'],
  [0.5, '0.50000'],
  [61_460.24, '61,460.2'],
  [148.2, '148.2'],
  [0, '—'],
])('a bound of %s is shown as %s', (price, text) => {
  expect(feedZonePrice(price)).toBe(text);
});
