/*
 * Checks the order and selection of feed rows, and which zone events apply at a given price. The
 * builders make complete records from a few overrides, and a fake ticker lookup sets the market
 * price, so each case differs only in what it tests.
 */
import { expect, test } from 'vitest';
import type { Alert, ZoneWatch } from '#records/alerts';
import { sampleAlert } from '#records/sampleAlert';
import { eventsNow, feedRows, isWatch, type TickerOf } from './feedRows';

const alert = (id: string, given: Partial<Alert> = {}): Alert => ({ ...sampleAlert, id, ...given });

/**
 * The defaults describe a zone of 95 to 97 watched from above with a buffer of 4 percent. The
 * expected events below depend on these numbers.
 */
const watch = (id: string, given: Partial<ZoneWatch> = {}): ZoneWatch => ({
  id,
  pair: 'BTCUSDT',
  exchange: 'bybit',
  zone_low: '95',
  zone_high: '97',
  events: { approach: true, touch_near: true, touch_far: true },
  enabled: true,
  fire_count: 0,
  created_at: '2026-05-14T00:00:00Z',
  armed_from: 'above',
  created_price: '120',
  buffer_pct: '4',
  buffer_effective_pct: null,
  source: 'manual',
  expires_at: null,
  ...given,
});

/**
 * Only BTCUSDT on bybit has a price. Another exchange or a missing pair gets null, which gives the
 * row an unknown distance.
 */
const costs =
  (price: number): TickerOf =>
  (pair, exchange) =>
    pair === 'BTCUSDT' && exchange === 'bybit' ? { last_price: price, price_24h_pct: '1.5' } : null;

// The switched off alert and the disabled watch carry no time of a hit, so they are dropped. The
// two alerts without a price tie and keep their input order, because sorting is stable.
test('the closest alert comes first, then those without a price, then triggered ones', () => {
  const alerts = [
    alert('far'),
    alert('hit long ago', { enabled: false, hit_at: 100 }),
    alert('switched off', { enabled: false }),
    alert('hit', { enabled: false, hit_at: 200 }),
    alert('elsewhere', { exchange: 'okx' }),
    alert('no pair', { type: 'news', pair: null }),
    alert('reached', { target_price: '99' }),
  ];
  const rows = feedRows(alerts, [watch('band'), watch('off', { enabled: false })], costs(100));
  expect(rows.map(({ id }) => id)).toEqual(['reached', 'band', 'far', 'elsewhere', 'no pair', 'hit', 'hit long ago']);
});

// At 96 the price is inside the zone. At 94 it has left through the far side, which counts as both
// touches. At 130 it is above the zone but beyond the buffer, so nothing applies.
test.each([
  [100, ['approach']],
  [96, ['touch_near']],
  [94, ['touch_near', 'touch_far']],
  [130, []],
])('at a price of %s, a zone watched from above has the events %o', (price, expected) => {
  const [row] = feedRows([], [watch('band')], costs(price));
  // Narrows the row to a WatchRow for eventsNow, and fails clearly if the watch was filtered out.
  if (!row || !isWatch(row)) throw new Error('No watch');
  const met = Object.entries(eventsNow(row)).flatMap(([event, isMet]) => (isMet ? event : []));
  expect(met).toEqual(expected);
});
