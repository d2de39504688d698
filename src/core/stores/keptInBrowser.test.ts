// @vitest-environment happy-dom
import { beforeEach, expect, test } from 'vitest';
import { fillStorage } from '#base/fillStorage';
import { userIs } from '#base/onUserChange';
import { dismissIpWhitelistNotice, isIpWhitelistNoticeDismissed } from './ipWhitelistNotice';
import { loadLegacyDismissedPromos, markPromosMigrated, notePromoSeen } from './promoMemory';
import { appendUpnlPoint } from './upnlSeries';

const KEY = 'deret_upnl_hidup:anna';
const SECOND = 1000;

/**
 * The third argument is true while the series goes on. With false, the series is emptied and its
 * entry removed.
 */
const append = (value: number, now: number) => appendUpnlPoint('anna', value, true, now);
const values = (series: readonly { readonly v: number }[]) => series.map(({ v }) => v);

beforeEach(() => {
  // The series is also held in memory, so clearing storage alone would carry points into the next
  // test.
  appendUpnlPoint('anna', 0, false);
  localStorage.clear();
  sessionStorage.clear();
});

test('a point follows the current value for 20 seconds, then a new one begins', () => {
  append(1, 0);
  // The point keeps its start time and takes the new value, so 19 seconds later there is still one
  // point, at 0.
  const series = append(2, 19 * SECOND);
  expect(series).toEqual([{ t: 0, v: 2 }]);
  // An unchanged value returns the same array, and so does a value that is no number, however late
  // it comes.
  expect(append(2, 19.5 * SECOND)).toBe(series);
  expect(append(Number.NaN, 60 * SECOND)).toBe(series);
  expect(append(3, 20 * SECOND)).toEqual([
    { t: 0, v: 2 },
    { t: 20 * SECOND, v: 3 },
  ]);
});

test('the series covers two hours, and ends with the last position', () => {
  // 361 points at 20-second steps are one more than two hours hold: 7200 / 20 = 360. The oldest,
  // with value 0, drops out and 1 to 360 remain.
  for (let index = 0; index < 361; index += 1) append(index, index * 20 * SECOND);
  expect(values(append(360, 360 * 20 * SECOND))).toEqual(Array.from({ length: 360 }, (_, index) => index + 1));
  expect(appendUpnlPoint('anna', 5, false)).toEqual([]);
  expect(localStorage.getItem(KEY)).toBeNull();
});

// Unreadable or absent text falls back to the series in memory, hence the 1. Readable JSON
// replaces it: an object counts as an empty series, and of the broken points only the one with two
// numbers survives.
test.each([
  ['no JSON', '[{', [1, 9]],
  ['no list', '{"t":0,"v":5}', [9]],
  ['broken points', '[null,{"t":5},{"t":5,"v":"6"},{"t":6,"v":7}]', [7, 9]],
  ['nothing', null, [1, 9]],
])('a stored series of %s does no harm', (_what, text, expected) => {
  append(1, 0);
  if (text === null) localStorage.removeItem(KEY);
  else localStorage.setItem(KEY, text);
  expect(values(append(9, 60 * SECOND))).toEqual(expected);
});

test('the series continues in memory if storage is full', () => {
  append(1, 0);
  // From here on nothing more can be stored, so the points 2 and 3 can come only from memory.
  fillStorage();
  append(2, 20 * SECOND);
  expect(values(append(3, 40 * SECOND))).toEqual([1, 2, 3]);
});

test('cards that were dismissed in an old version are reported to the service once', () => {
  localStorage.setItem('cv_promo_dismissed', '["summer", 7, null]');
  expect(loadLegacyDismissedPromos()).toEqual(['summer']);
  markPromosMigrated();
  // Even if the old entry turns up again, the mark of the migration keeps it from being reported
  // twice. Items that are no strings were already left out above.
  localStorage.setItem('cv_promo_dismissed', '["summer"]');
  expect(loadLegacyDismissedPromos()).toEqual([]);
});

test('another user finds no data of the last one', () => {
  userIs('anna');
  append(1, 0);
  dismissIpWhitelistNotice();
  expect([notePromoSeen('summer'), notePromoSeen('summer')]).toEqual([true, false]);
  // Signing out and returning as the same user keeps everything. Only the change to budi clears
  // the notice, the seen cards and anna's series.
  userIs(null);
  userIs('anna');
  expect([isIpWhitelistNoticeDismissed(), notePromoSeen('summer')]).toEqual([true, false]);

  userIs('budi');
  expect([isIpWhitelistNoticeDismissed(), notePromoSeen('summer')]).toEqual([false, true]);
  expect(localStorage.getItem(KEY)).toBeNull();
});
