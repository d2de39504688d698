// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { safeInternalPath } from './safeInternalPath';

// `safeInternalPath` reads its default origin from here at each call. Even a full address of this
// same origin gives "/", because the text must start with a slash.
window.location.href = 'https://corvane.test/login';

test.each([
  ['/settings?panel=account#top', '/settings?panel=account#top'],
  ['//evil.test', '/'],
  ['/\\evil.test', '/'],
  ['/\t/evil.test', '/'],
  ['/.//evil.test', '/'],
  ['/a/..//evil.test', '/'],
  ['https://corvane.test/settings', '/'],
  ['settings', '/'],
  ['javascript:alert(1)', '/'],
  [null, '/'],
])('the address %j leads to %s', (next, path) => {
  expect(safeInternalPath(next)).toBe(path);
});
