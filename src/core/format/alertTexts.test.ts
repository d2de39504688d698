/*
 * Checks the two English texts of an alert, its one-line description and its rule line, for each
 * known type. Every row overrides a few fields of one complete price alert, so it shows just what
 * its case depends on.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { switchLanguage } from '#i18n/catalogue';
import { alertRuleLine, describeAlert, formatAlertNumber } from './alertTexts';

/**
 * The first row overrides nothing and so tests this price alert as it stands.
 */
const RULE = {
  type: 'price',
  pair: 'BTCUSDT',
  direction: 'above',
  target_price: '65000',
  proximity_pct: null,
  target_zone_id: null,
  keywords: null,
  tf: null,
} as const;

// The arrow returns the result of the switch, so the runner waits for a promise before the first
// test.
beforeAll(() => switchLanguage('en'));
afterAll(() => switchLanguage('id'));

test.each([
  [{}, 'BTCUSDT above 65,000', 'crosses above 65,000'],
  [{ direction: 'any' }, 'BTCUSDT reaches 65,000 (either way)', 'reaches 65,000 from either side'],
  [
    { type: 'proximity', proximity_pct: 1.5 },
    'BTCUSDT within 1.5% above 65,000',
    'price within 1.5% above target 65,000',
  ],
  [
    { type: 'zone', target_zone_id: 'abcdef1234', tf: '240' },
    'BTCUSDT zone touch (abcdef12…)',
    'price touches subscribed zone · 4h',
  ],
  [{ type: 'zone' }, 'BTCUSDT zone touch', 'price touches subscribed zone'],
  [
    { type: 'news', keywords: ['etf', 'halving'] },
    'BTCUSDT news: etf, halving',
    'crypto headline matches keyword: etf, halving',
  ],
  [{ type: 'news', keywords: [] }, 'BTCUSDT news watch', 'crypto headline matches keyword'],
] as const)('an alert with %j is described by its rule', (part, description, rule) => {
  expect(describeAlert({ ...RULE, ...part })).toBe(description);
  expect(alertRuleLine({ ...RULE, ...part })).toBe(rule);
});

// Rounding to eight decimals turns 0.000012345678 into 0.00001235, and an empty figure gives a
// dash.
test('an alert keeps the decimals of small prices', () => {
  expect(formatAlertNumber(0.000012345678)).toBe('0.00001235');
  expect(formatAlertNumber('')).toBe('—');
});
