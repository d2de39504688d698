/*
 * Checks the two steps between a stored alert and its request body: `editedAlert`, which may turn
 * the direction, and `alertPatch`, which picks the fields for the type and drops unusable values.
 * The alerts below differ only in what their type needs.
 */
import { expect, test } from 'vitest';
import type { Alert, AlertDirection } from '#records/alerts';
import { sampleAlert } from '#records/sampleAlert';
import { type AlertEdit, alertPatch, editedAlert, editOf } from './alertPatch';

const alert: Alert = { ...sampleAlert, direction: 'below', target_price: '65000.5' };
const zone: Alert = { ...alert, type: 'zone', tf: '240' };
/**
 * Without a stored direction, an alert of this type counts as "any", which the third row below
 * expects.
 */
const near: Alert = { ...alert, type: 'proximity', proximity_pct: '1.5', direction: null };
const news: Alert = { ...alert, type: 'news', keywords: ['etf'] };

// Stored texts such as '65000.5' must come back as numbers. The dated expiry is a whole minute,
// 66,666,667 × 60, so a date without seconds can hold it.
test.each<[string, Alert, object]>([
  ['price', alert, { enabled: true, target_price: 65000.5, condition: 'cross_below', expires_at: null }],
  ['zone', zone, { enabled: true, tf: '240' }],
  ['distance', near, { enabled: true, target_price: 65000.5, direction: 'any', proximity_pct: 1.5, expires_at: null }],
  ['news', news, { enabled: true, expires_at: null }],
  [
    'dated news',
    { ...news, expiry_mode: 'at', expires_at: 4_000_000_020 },
    { enabled: true, expires_at: 4_000_000_020 },
  ],
])('saving a %s alert without changes keeps its settings', (_name, given, patch) => {
  expect(alertPatch(given, editOf(given))).toEqual(patch);
});

// The stored target is 65,000.5. In the first row, 70,000 lies above a market of 66,000, so
// "below" turns to "above". For "proximity" it turns the other way. The last row leaves the target
// alone, so the direction stays although the market has fallen below it.
test.each<[string, AlertDirection, Alert, Partial<AlertEdit>, number | null]>([
  ['a price beyond the market', 'above', alert, { target: 70_000 }, 66_000],
  ['a price on its side of the market', 'below', alert, { target: 64_000 }, 66_000],
  ['a price while the market is unknown', 'below', alert, { target: 70_000 }, null],
  ['price and direction', 'below', alert, { target: 70_000, direction: 'below' }, 66_000],
  ['the price of an alert for either direction', 'any', { ...alert, direction: 'any' }, { target: 70_000 }, 66_000],
  ['a price to come near', 'below', { ...near, direction: 'above' }, { target: 70_000 }, 66_000],
  ['everything but the price', 'below', alert, { enabled: false }, 60_000],
])('after a change of %s, the direction is "%s"', (_name, direction, given, changed, market) => {
  expect(editedAlert(given, changed, market).direction).toBe(direction);
});

test('an expired alert can be saved without another end', () => {
  // 1e9 seconds is in 2001. `editOf` turns such an expiry into the default, which is sent as null.
  const expired: Alert = { ...news, enabled: false, expiry_mode: 'at', expires_at: 1e9 };
  expect(alertPatch(expired, editOf(expired))).toEqual({ enabled: false, expires_at: null });
});

test('values out of range are left out, and the others are saved', () => {
  // 60 percent is over the limit and the target is empty, so neither is sent.
  expect(alertPatch(near, { ...editOf(near), enabled: false, percent: 60, target: null })).toEqual({
    enabled: false,
    direction: 'any',
    expires_at: null,
  });
  // The same pair in other letters and with spaces is no change, so there is no `symbol`.
  expect(alertPatch(zone, { ...editOf(zone), symbol: ' btcusdt ' })).toEqual({ enabled: true, tf: '240' });
  expect(alertPatch(zone, { ...editOf(zone), symbol: 'ethusdt' })).toMatchObject({ symbol: 'ETHUSDT' });
});
