import { expect, test } from 'vitest';
import { type AlertDraft, EMPTY_DRAFT, newAlertRequest } from './newAlert';

const send = (given: Partial<AlertDraft>, pair = 'BTCUSDT') => newAlertRequest({ ...EMPTY_DRAFT, ...given }, pair);
const never = { mode: 'never', at: '' } as const;

test.each<[string, Partial<AlertDraft>, object]>([
  ['a price', { target: 2.5 }, { type: 'price', direction: 'above', target_price: '2.5' }],
  ['a price for ever', { target: 2.5, expiry: never }, { type: 'price', expires_at: 0 }],
  [
    'a zone, which never ends by itself',
    { kind: 'zone', expiry: never },
    { type: 'zone', detector_id: 'sd_zone', tf: '60' },
  ],
  ['news', { kind: 'news', keywords: ' , btc,, ' }, { type: 'news', keywords: ['btc'] }],
  ['a distance', { kind: 'proximity', target: 100, percent: 50 }, { proximity_pct: '50', target_price: '100' }],
  [
    'a band, typed the wrong way round',
    { kind: 'zone_watch', bounds: [64_000, 65_000] },
    { zone_low: '64000', zone_high: '65000', source: 'manual', expires_at: null },
  ],
])('an alert on %s', (_name, draft, body) => {
  expect(send(draft)?.body).toMatchObject({ pair: 'BTCUSDT', exchange: 'bybit', ...body });
});

test('only a band says that the service decides when it ends, and a zone says nothing of its end', () => {
  expect(send({ target: 1 })?.body).not.toHaveProperty('expires_at');
  expect(send({ kind: 'zone', expiry: never })?.body).not.toHaveProperty('expires_at');
});

const OFF = { approach: false, touch_near: false, touch_far: false };

test.each<[string, Partial<AlertDraft>]>([
  ['no price', {}],
  ['a price that nobody can read', { target: 'unclear' }],
  ['a price of nothing', { target: 0 }],
  ['too far a distance', { kind: 'proximity', target: 1, percent: 50.01 }],
  ['no distance', { kind: 'proximity', target: 1, percent: 0 }],
  ['no words', { kind: 'news', keywords: ' , ' }],
  ['a band without width', { kind: 'zone_watch', bounds: [5, 5] }],
  ['a band of which nothing is told', { kind: 'zone_watch', bounds: [5, 6], events: OFF }],
  ['an end that is past', { target: 1, expiry: { mode: 'at', at: '2020-01-01T00:00' } }],
  ['an end that was not chosen', { target: 1, expiry: { mode: 'at', at: '' } }],
])('nothing is sent for %s', (_name, draft) => {
  expect(send(draft)).toBeNull();
});
