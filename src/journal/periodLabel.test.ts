/*
 * Checks the titles against a table of cases, with today fixed at 2026-05-14.
 */
import { expect, test } from 'vitest';
import { periodLabel } from './periodLabel';

// Weeks at the turn of a year follow their Thursday: 2024-12-30 has 2025-01-02 and is week 1 of
// 2025, while 2027-01-03 has 2026-12-31 and is week 53 of 2026.
test.each([
  ['daily', '2026-03-02', 'Senin, 2 Maret 2026'],
  ['plan', 'someday', 'someday'],
  ['weekly', '2026-03-04', 'Minggu 10, 2026 · 2-\u20608 Mar'],
  ['weekly', '2024-12-30', 'Minggu 1, 2025 · 30 Des - 5 Jan'],
  ['weekly', '2027-01-03', 'Minggu 53, 2026 · 28 Des - 3 Jan'],
  ['monthly', '2026-03-31', 'Maret 2026'],
  ['yearly', '2026-03-31', '2026 sejauh ini'],
  ['yearly', '2025-03-31', '2025'],
  ['all-time', '2026-03-31', 'Sejak awal'],
] as const)('the %s view on %s is titled “%s”', (period, day, label) => {
  expect(periodLabel(period, day, '2026-05-14')).toBe(label);
});
