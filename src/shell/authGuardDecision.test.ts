/*
 * Runs `authGuardDecision` against a table in which each row is a test of its own: token, last
 * attempt, whether the application is open, and the expected decision.
 */
import { expect, test } from 'vitest';
import { authGuardDecision, type GuardDecision, type RestoreAttempt } from './authGuardDecision';

/**
 * Stands in for the real expiry check, so no clock is needed: 'fresh' is valid, and everything
 * else, null included, counts as expired.
 */
const isExpired = (token: string | null) => token !== 'fresh';

// The attempt counts only if it began with the same token: 'old' after an attempt with null still
// holds, but after one with 'old' it leads to the login.
test.each<[token: string | null, attempt: RestoreAttempt | null, isIn: boolean, GuardDecision]>([
  ['fresh', null, false, 'render'],
  ['fresh', { token: 'old' }, false, 'render'],
  ['old', null, false, 'tahan'],
  ['old', { token: null }, false, 'tahan'],
  ['old', { token: 'old' }, false, 'login'],
  ['old', null, true, 'render'],
  [null, null, true, 'tahan'],
  [null, { token: 'old' }, false, 'tahan'],
  [null, { token: null }, false, 'login'],
])(
  'with the token %s, the last attempt %j and the application open (%s), the decision is "%s"',
  (token, attempt, isIn, decision) => {
    expect(authGuardDecision(token, attempt, isIn, isExpired)).toBe(decision);
  },
);
