/*
 * Checks how refusals of different shapes are read: their code, words and faulty fields, whether
 * the service may have acted, and whether a dialog takes over. Plain records with `status` and
 * `detail` pass as errors here, wrapped by the helpers below in the full envelope where a case
 * needs it.
 */
import { expect, test } from 'vitest';
import { parsePairConflict } from './parsePairConflict';
import { hasOwnDialog, isUnanswered, readApiError } from './readApiError';

const refusal = (detail: unknown, status = 400) => ({ status, detail });
const envelope = (error: object, status: number) => refusal({ detail: { error } }, status);
const item = (msg: string, ...loc: readonly unknown[]) => ({ loc: ['body', ...loc], msg });

// Only texts that start like a gateway's page lose their words, so `<5 USDT` survives while
// `<html>` becomes null. A code or message that is no string, like 7, counts as absent.
test.each([
  ['PAIR', 'PAIR', null],
  ['AB', null, 'AB'],
  ['Not now', null, 'Not now'],
  [{ detail: 'ZERO_POSITION' }, 'ZERO_POSITION', null],
  [{ detail: 'Not now' }, null, 'Not now'],
  ['', null, null],
  ['<html><h1>502 Bad Gateway</h1></html>', null, null],
  ['<HTTP 502>', null, null],
  [{ detail: { error: { code: 'ORDER_REJECTED', message: '<5 USDT' } } }, 'ORDER_REJECTED', '<5 USDT'],
  [{ code: 'REGISTER_INVALID_PASSWORD', reason: 'too short' }, 'REGISTER_INVALID_PASSWORD', 'too short'],
  [{ detail: [item('one'), { msg: 'no loc' }, item('two')] }, null, 'one; two'],
  [{ detail: [] }, null, null],
  [{ error: { code: 'LIMIT', message: '' } }, 'LIMIT', null],
  [{ detail: { error: { code: 7, message: { id: 'Tidak' } } } }, null, null],
  [null, null, null],
])('a refusal with the body %j has the code %s and the words "%s"', (detail, code, words) => {
  expect(readApiError(refusal(detail))).toMatchObject({ code, words });
});

test('a refusal tells what is wrong with which field', () => {
  // A fault located at the body alone names no field and is left out of the map. For the others
  // the leading `body` is cut and the rest joined, so `['body', 'tps', 1]` becomes `tps.1`.
  const detail = [item('No JSON'), item('Too long', 'name'), item('No price', 'tps', 1)];
  expect(readApiError(refusal({ detail }, 422))?.fields).toEqual(
    new Map([
      ['name', 'Too long'],
      ['tps.1', 'No price'],
    ]),
  );
});

// From status 500 on, a code is what shows that the service itself answered. Below 500 a refusal
// is certain even with an empty body.
test.each([
  [new TypeError('Failed to fetch'), true],
  [refusal('<h1>Bad gateway</h1>', 502), true],
  [refusal({ detail: 'Internal Server Error' }, 500), true],
  [envelope({ code: 'EXCHANGE_ERROR' }, 502), false],
  [refusal('', 404), false],
])('whether it is unknown what the service has done, after %j: %s', (error, isUnknown) => {
  expect(isUnanswered(error)).toBe(isUnknown);
});

test('only the full envelope with the right status opens a dialog', () => {
  const code = 'REAUTH_REQUIRED';
  expect(hasOwnDialog(envelope({ code }, 403))).toBe(true);
  expect(hasOwnDialog(envelope({ code }, 401))).toBe(false);
  // The code is still read from this shorter form, but `details` stays null without the outer
  // `detail`, and that keeps the dialog shut.
  expect(hasOwnDialog(refusal({ error: { code } }, 403))).toBe(false);
  expect(hasOwnDialog(refusal(code, 403))).toBe(false);
});

test('a pair conflict takes only valid details', () => {
  // The 7 is dropped because it is no string, and a variant other than `switch_split` becomes
  // null.
  const details = { pair: 'BTCUSDT', conflict_with: ['bot', 7], variant: 'use_subaccount' };
  expect(parsePairConflict(details)).toEqual({ pair: 'BTCUSDT', conflictWith: ['bot'], variant: null });
});
