/*
 * Checks the plain functions behind the zone mode without rendering anything: how typed prices
 * become a band, how a band becomes an entry with a stop, which terms a detected zone hands to the
 * form, and which pairs a search offers.
 */
import { expect, test } from 'vitest';
import { entryInBand } from '#engines/orders/entryInBand';
import type { Watchlist, WatchlistItem } from '#records/watchlist';
import { detectPairList, manualPairCandidate } from './detectPairs';
import { termsOfZone } from './termsOfZone';
import { typedBand } from './typedBand';
import { NEW_ZONE } from './ZoneForm';

// A comma may be the decimal sign, as in '1,25', but '65,000' could mean 65 or 65000 and is
// refused. Equal ends, reversed ends, zero and an empty field give no band either.
test.each([
  ['100', '110', { low: 100, high: 110 }],
  ['1,25', '2.30', { low: 1.25, high: 2.3 }],
  ['110', '110', null],
  ['110', '100', null],
  ['0', '100', null],
  ['', '100', null],
  ['60000', '65,000', null],
])('a band typed from %j to %j is %j', (zonaLow, zonaHigh, band) => {
  expect(typedBand({ ...NEW_ZONE, zonaLow, zonaHigh })).toEqual(band);
});

// "63.000" can be read as 63 or 63000. A market close to the second reading must not settle the
// question.
test('a band from "63.000" to "64.000" is refused where the market is at 65000', () => {
  expect(typedBand({ ...NEW_ZONE, zonaLow: '63.000', zonaHigh: '64.000' }, 65_000)).toBeNull();
});

// The entry is the edge that the price reaches first, and the stop lies half the range beyond the
// other edge: 110 + 4 / 2 = 112 for the short, 100 - 2 = 98 for the long. With a range of 300 the
// long's stop would be 100 - 150 = -50, so a small positive price, 1% of the entry, is expected
// instead.
test.each([
  ['short', 4, 100, 112],
  ['long', 4, 110, 98],
  ['long', 300, 110, 1.1],
] as const)('a %s zone with a range of %s opens at %d and has its stop at %d', (direction, range, entry, stop) => {
  expect(entryInBand(direction, { low: 100, high: 110 }, range)).toEqual({ direction, entry, stop });
});

// 36 is as far from 24 as from 48, and the shorter choice wins. Missing hours count as 48, and 900
// ends at the longest choice.
test.each([
  [36, 24],
  [100, 72],
  [undefined, 48],
  [900, 168],
])('a zone with %s hours left is installed for %d hours', (remaining_hours, zonaExpire) => {
  // No timeframe has 120 minutes, so the exact comparison also proves that the form's own
  // timeframe is left alone.
  expect(termsOfZone({ tf: '120', remaining_hours })).toEqual({ zonaExpire });
});

// Matches a part of the result, because an expiry is returned as well.
test('a zone brings its timeframe and whether it waits for a wick', () => {
  expect(termsOfZone({ tf: '60', wick_filter: false })).toMatchObject({
    zonaTF: 'H1',
    zonaRecordTF: 'H1',
    zonaWick: false,
  });
});

const item: WatchlistItem = {
  symbol: 'BTCUSDT',
  exchange: 'bybit',
  position: 0,
  created_at: '2026-01-01T00:00:00Z',
  current_price: null,
  change_24h_pct: null,
};
/**
 * The lower-case symbol that ends in USD covers both the change to capitals and the shorter
 * ending.
 */
const watched: Watchlist = { is_default: false, items: [item, { ...item, symbol: 'ethusd' }] };

// An empty search matches each pair. Spaces and slashes are dropped before comparing.
test('pairs to scan are those of the watchlist that match the search', () => {
  const all = [
    { sym: 'BTCUSDT', base: 'BTC' },
    { sym: 'ETHUSD', base: 'ETH' },
  ];
  expect(detectPairList(watched, '')).toEqual(all);
  expect(detectPairList(watched, ' eth ')).toEqual(all.slice(1));
  expect(detectPairList(watched, 'btc/usdt')).toEqual(all.slice(0, 1));
});

// 'btc' becomes BTCUSDT, which is already listed. 'btcusd' counts as a full pair but doesn't end
// in USDT, and 'x' is too short for a coin.
test.each([
  ['eth/usdt', 'ETHUSDT'],
  ['sol', 'SOLUSDT'],
  ['btc', undefined],
  ['btcusd', undefined],
  ['x', undefined],
  ['', undefined],
])('typing %j offers %s', (typed, sym) => {
  expect(manualPairCandidate(typed, detectPairList(watched, ''))?.sym).toBe(sym);
});
