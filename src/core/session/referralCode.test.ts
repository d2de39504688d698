// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { keepReferralCode, takeReferralCode } from './referralCode';

// An undefined account is stored as an empty text, which lets account 7 take the code. Account 8
// gets null, yet its attempt removes both keys, so storage ends empty there too.
test.each([
  [' abc_12 ', '7', '7', 'ABC_12'],
  ['abc_12', undefined, '7', 'ABC_12'],
  ['abc_12', '7', '8', null],
  ['ab', '7', '7', null],
  ['<b>code</b>', '7', '7', null],
  [null, '7', '7', null],
])('the code "%s", kept for account %s, is given to account %s as %s, once', (text, from, to, code) => {
  keepReferralCode(text, from);
  expect(takeReferralCode(to)).toBe(code);
  expect(takeReferralCode(to)).toBeNull();
  expect(localStorage).toHaveLength(0);
});
