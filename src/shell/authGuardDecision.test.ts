import { expect, test } from 'vitest';
import { authGuardDecision, type GuardDecision, type RestoreAttempt } from './authGuardDecision';

const isExpired = (token: string | null) => token !== 'fresh';

test.each<[token: string | null, attempt: RestoreAttempt | null, GuardDecision]>([
  ['fresh', null, 'render'],
  ['fresh', { token: 'old' }, 'render'],
  ['old', null, 'tahan'],
  ['old', { token: null }, 'tahan'],
  ['old', { token: 'old' }, 'login'],
  [null, null, 'tahan'],
  [null, { token: 'old' }, 'tahan'],
  [null, { token: null }, 'login'],
])('token %s after the attempt %j: %s', (token, attempt, decision) => {
  expect(authGuardDecision(token, attempt, isExpired)).toBe(decision);
});
