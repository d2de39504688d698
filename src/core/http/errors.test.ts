import { expect, test } from 'vitest';
import { apiErrorMessage } from './apiErrorMessage';
import { classifyApiError } from './classifyApiError';
import { parsePairConflict } from './parsePairConflict';
import { parseReauthRequired } from './parseReauthRequired';

const refusal = (detail: unknown, status = 400) => ({ status, detail });
const envelope = (error: object, status: number) => refusal({ detail: { error } }, status);
const item = (msg: string) => ({ loc: ['body'], msg });

test.each([
  ['PAIR', 'code', 'PAIR'],
  ['AB', 'message', 'AB'],
  ['Not now', 'message', 'Not now'],
  [{ detail: 'ZERO_POSITION' }, 'code', 'ZERO_POSITION'],
  [{ detail: 'Not now' }, 'message', 'Not now'],
  ['', 'message', 'fallback'],
  ['<html><h1>502 Bad Gateway</h1></html>', 'message', 'fallback'],
  ['<HTTP 502>', 'message', 'fallback'],
  [{ detail: { error: { code: 'ORDER_REJECTED', message: '<5 USDT' } } }, 'raw', '<5 USDT'],
  [{ code: 'REGISTER_INVALID_PASSWORD', reason: 'too short' }, 'register_invalid', 'too short'],
  [{ detail: [item('one'), { msg: 'no loc' }, item('two')] }, 'validation', 'one; two'],
  [{ detail: [] }, 'raw', 'fallback'],
  [{ detail: { error: { code: 'LIMIT', message: 'Too many' } } }, 'raw', 'Too many'],
  [{ error: { code: 'LIMIT', message: '' } }, 'raw', 'LIMIT'],
  [null, 'raw', 'fallback'],
])('a refusal worded %j is of the kind %s and reads "%s"', (detail, kind, text) => {
  expect(classifyApiError(refusal(detail)).kind).toBe(kind);
  expect(apiErrorMessage(refusal(detail), 'fallback')).toBe(text);
});

test('what is no refusal keeps its own message', () => {
  expect(apiErrorMessage(new TypeError('Failed to fetch'), 'fallback')).toBe('Failed to fetch');
  expect(apiErrorMessage(undefined, 'fallback')).toBe('fallback');
});

test('a fresh sign-in is asked for only by the full envelope of a 403', () => {
  const code = 'REAUTH_REQUIRED';
  const bare = { authAgeSec: null, reauthWindowSec: 300, amrRequired: ['pwd', 'google'] };
  expect(parseReauthRequired(envelope({ code }, 403))).toEqual(bare);
  expect(parseReauthRequired(envelope({ code }, 401))).toBeNull();
  expect(parseReauthRequired(refusal({ error: { code } }, 403))).toBeNull();
});

test('a pair conflict takes only what it understands', () => {
  const details = { pair: 'BTCUSDT', conflict_with: ['bot', 7], account_mode: 'other', variant: 'use_subaccount' };
  expect(parsePairConflict(envelope({ code: 'PAIR_ALREADY_ACTIVE', details }, 409))).toEqual({
    pair: 'BTCUSDT',
    exchange: '',
    entering: '',
    conflictWith: ['bot'],
    accountMode: 'shared',
    variant: 'use_subaccount',
  });
});
