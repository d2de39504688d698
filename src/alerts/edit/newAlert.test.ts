/*
 * Checks what `newAlertRequest` makes of a draft: the body for each kind, the direction that
 * follows from the market, and null for drafts that can't be sent. Each case names only the fields
 * that differ from `EMPTY_DRAFT`.
 */
import { expect, test } from 'vitest';
import { type AlertDraft, EMPTY_DRAFT, newAlertRequest } from './newAlert';

/**
 * The price is null by default, so most cases run with an unknown market.
 */
const send = (given: Partial<AlertDraft>, pair = 'BTCUSDT', price: number | null = null) =>
  newAlertRequest({ ...EMPTY_DRAFT, ...given }, pair, price);
const never = { mode: 'never', at: '' } as const;

// Prices are sent as text here. "Never" becomes 0 for a price alert, while the default expiry of a
// zone watch is null. Empty keywords are dropped, and 50 percent is still accepted.
test.each<[string, Partial<AlertDraft>, object]>([
  ['a price', { target: 2.5 }, { type: 'price', direction: 'above', target_price: '2.5' }],
  ['a price without expiry', { target: 2.5, expiry: never }, { type: 'price', expires_at: 0 }],
  ['a zone', { kind: 'zone', expiry: never }, { type: 'zone', detector_id: 'sd_zone', tf: '60' }],
  ['news', { kind: 'news', keywords: ' , btc,, ' }, { type: 'news', keywords: ['btc'] }],
  ['a distance', { kind: 'proximity', target: 100, percent: 50 }, { proximity_pct: '50', target_price: '100' }],
  [
    'a zone watch with swapped bounds',
    { kind: 'zone_watch', bounds: [64_000, 65_000] },
    { zone_low: '64000', zone_high: '65000', source: 'manual', expires_at: null },
  ],
])('the request has the right fields for %s', (_name, draft, body) => {
  expect(send(draft)?.body).toMatchObject({ pair: 'BTCUSDT', exchange: 'bybit', ...body });
});

// A price alert looks toward its target: 110 is "above" 100. A proximity alert names the side of
// the target that the price comes from, so 110 gives "below". A chosen direction wins over both.
test.each<[Partial<AlertDraft>, string]>([
  [{ target: 110 }, 'above'],
  [{ target: 90 }, 'below'],
  [{ target: 90, direction: 'above' }, 'above'],
  [{ target: 110, kind: 'proximity', percent: 1 }, 'below'],
  [{ target: 90, kind: 'proximity', percent: 1 }, 'above'],
])('with the market at 100, %o looks for a price %s its target', (draft, direction) => {
  expect(send(draft, 'BTCUSDT', 100)?.body).toMatchObject({ direction });
});

// `toMatchObject` ignores extra fields, so a missing `expires_at` needs a check of its own.
test('price alerts without a chosen expiry and zone alerts send none', () => {
  expect(send({ target: 1 })?.body).not.toHaveProperty('expires_at');
  expect(send({ kind: 'zone', expiry: never })?.body).not.toHaveProperty('expires_at');
});

const OFF = { approach: false, touch_near: false, touch_far: false };

// Each row breaks one rule. 50.01 is just past the largest distance, and equal bounds leave a zone
// without width.
test.each<[string, Partial<AlertDraft>]>([
  ['no price', {}],
  ['an unclear price', { target: 'unclear' }],
  ['a price of 0', { target: 0 }],
  ['a distance that is too large', { kind: 'proximity', target: 1, percent: 50.01 }],
  ['no distance', { kind: 'proximity', target: 1, percent: 0 }],
  ['no words', { kind: 'news', keywords: ' , ' }],
  ['a zone watch without width', { kind: 'zone_watch', bounds: [5, 5] }],
  ['a zone watch without events', { kind: 'zone_watch', bounds: [5, 6], events: OFF }],
  ['an expiry in the past', { target: 1, expiry: { mode: 'at', at: '2020-01-01T00:00' } }],
  ['an expiry that was not chosen', { target: 1, expiry: { mode: 'at', at: '' } }],
])('nothing is sent for %s', (_name, draft) => {
  expect(send(draft)).toBeNull();
});
