/*
 * Feeds refusals in the many shapes of a response body to authErrorMessage and checks the
 * resulting text. The error is a plain object with a status and a detail, without a real request.
 */
import { expect, test } from 'vitest';
import { authErrorMessage } from './authErrorMessage';

/**
 * As a string, toMatch looks for it anywhere in the message, and its dot is literal.
 */
const WRONG = 'Email atau kata sandi salah.';
const BROKEN = /^Layanan sedang bermasalah/;

// The first four rows carry one code in four shapes and must give one text. A blank message counts
// as none and falls through to the general text.
test.each([
  [{ detail: 'LOGIN_BAD_CREDENTIALS' }, WRONG],
  ['LOGIN_BAD_CREDENTIALS', WRONG],
  [{ detail: { code: 'LOGIN_BAD_CREDENTIALS', reason: '' } }, WRONG],
  [{ detail: { error: { code: 'LOGIN_BAD_CREDENTIALS', message: 'No' } } }, WRONG],
  [{ detail: { error: { code: 'RATE_LIMITED', message: 'Too many tries' } } }, 'Too many tries'],
  [{ detail: 'This account is closed' }, 'This account is closed'],
  [{ detail: { error: { code: 'RATE_LIMITED', message: ' ' } } }, BROKEN],
  [{ detail: [{ loc: ['body'], msg: 'field required' }] }, BROKEN],
  [{ detail: [{ loc: ['body', 'email'], msg: 'not valid' }] }, /^Tulis alamat email lengkap/],
  [{ code: 'REGISTER_INVALID_PASSWORD', reason: 'Terlalu mudah.' }, 'tidak bisa dipakai: Terlalu mudah.'],
  [{ detail: { code: 'REGISTER_INVALID_PASSWORD', reason: null } }, 'Pilih yang lain.'],
  ['\n<!doctype html><title>502</title>', BROKEN],
  ['', BROKEN],
])('the refusal %j gets a message that users understand', (detail, message) => {
  expect(authErrorMessage({ status: 400, detail })).toMatch(message);
});
