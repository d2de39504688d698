// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { clearDirtyLogoutMarker, isDirtyLogoutActive, isProductDomain, setDirtyLogoutMarker } from './dirtyLogout';

// Checks which addresses count as the product's, and how the mark of an unfinished sign-out
// behaves there. The domain is replaced by a fixed one, and vitest applies this mock before the
// imports above.
vi.mock('#base/settings', () => ({ PRODUCT_DOMAIN: 'corvane.test', API_ORIGIN: '' }));

test.each([
  ['https://corvane.test', true],
  ['https://app.corvane.test', true],
  ['https://notcorvane.test', false],
  ['https://corvane.test.evil.example', false],
])('%s belongs to the product: %s', (address, belongs) => {
  window.location.href = address;
  expect(isProductDomain()).toBe(belongs);
});

test("on the product's domain the mark is a cookie, which all its applications see", () => {
  window.location.href = 'https://app.corvane.test';
  localStorage.setItem('cv.keluar.gagalbersih', String(Date.now()));
  // A mark in localStorage alone does not count on this domain.
  expect(isDirtyLogoutActive()).toBe(false);
  setDirtyLogoutMarker();
  window.location.href = 'https://learn.corvane.test';
  expect(isDirtyLogoutActive()).toBe(true);
  // The wish is a second older than the mark, so the mark belongs to a later sign-out and stays.
  clearDirtyLogoutMarker(Date.now() - 1000);
  expect(isDirtyLogoutActive()).toBe(true);
  clearDirtyLogoutMarker(Date.now());
  expect(isDirtyLogoutActive()).toBe(false);
});
