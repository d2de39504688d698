/*
 * Checks the texts and small choices of the journal's views: results, entry methods, close
 * reasons, dates and the active lens. Most tests are tables of input and expected text, with
 * missing or unknown input beside the usual cases. Missing figures become a dash, while unknown
 * names and invalid days come back unchanged.
 */
import { expect, test } from 'vitest';
import { closeReasonLabel } from './closeReasons';
import { daysOfWeek, formatDay, formatShortDate, stepJournalDate } from './days';
import { entryMethodKind, entryMethodLabel } from './entryMethods';
import { toggleLens } from './lens';
import { formatCompactPnl, formatRiskReward, formatTradePercent } from './resultTexts';

// A ratio of 0.001 is above zero and so is shown, though it rounds to 0.00. Compact results keep
// one decimal below 10 and none from there on, so 1234.5 becomes 1235.
test.each([
  [formatTradePercent, [3, -2.5, -0.001, null], ['+3.00%', '-2.50%', '-0.00%', '—']],
  [formatRiskReward, [2, 0.001, 0, -1, null], ['1 : 2.00', '1 : 0.00', '—', '—', '—']],
  [formatCompactPnl, [0, 3.14, -12.6, 1234.5], ['$0', '+$3.1', '−$13', '+$1235']],
])('%o', (format, figures, texts) => {
  expect(figures.map((figure) => format(figure))).toEqual(texts);
});

// "constructor" would be found on a plain object used as a table; it must count as an ordinary
// unknown method.
test.each([
  ['/trade', 'manual', '/trade'],
  ['telegram_signal', 'manual', 'tg/signal'],
  ['legacy_auto', 'auto', 'auto'],
  ['constructor', 'manual', 'constructor'],
  ['', null, '—'],
])('a trade opened by "%s" counts as %s', (method, kind, label) => {
  expect([entryMethodKind(method), entryMethodLabel(method)]).toEqual([kind, label]);
});

test('an unknown close reason is shown as received', () => {
  expect(['BOT_SL', 'Manual', 'NEW_ONE', null].map(closeReasonLabel)).toEqual([
    'Bot stop loss',
    'Manual close',
    'NEW_ONE',
    '—',
  ]);
});

// Months go to their first day, because 31 March minus one month would otherwise run over into
// March again. Years keep the day, so 29 February moves on to 1 March.
test.each([
  ['daily', '2026-12-31', 1, '2027-01-01'],
  ['plan', '2026-03-01', -1, '2026-02-28'],
  ['weekly', '2026-12-30', 2, '2027-01-13'],
  ['monthly', '2026-03-31', -1, '2026-02-01'],
  ['monthly', '2026-01-31', 12, '2027-01-01'],
  ['yearly', '2024-02-29', 1, '2025-03-01'],
  ['all-time', '2026-03-01', 1, '2026-03-01'],
  ['daily', 'someday', 1, 'someday'],
] as const)('in the %s view, %s moved by %i is %s', (period, day, count, to) => {
  expect(stepJournalDate(period, day, count)).toBe(to);
});

test('weeks begin on Monday', () => {
  // This day is a Sunday, which `getUTCDay` numbers 0. The shift by 6 makes it the last day of its
  // week instead of the first.
  const week = daysOfWeek('2027-01-03');
  expect([week[0], week[6]]).toEqual(['2026-12-28', '2027-01-03']);
  expect(daysOfWeek('2026-12-28')).toEqual(week);
});

test('a day is written in the user’s language, and invalid days are unchanged', () => {
  // Only the first ten characters count, so the late hour in UTC does not move the date to 3
  // August.
  expect(formatShortDate('2026-08-02T23:30:00Z')).toBe('2 Agu');
  expect(formatDay('soon', { day: 'numeric' })).toBe('soon');
});

test('picking the active lens clears it', () => {
  const tag = { kind: 'tag', id: 'a', label: 'a' } as const;
  const playbook = { ...tag, kind: 'playbook' } as const;
  // The second case passes a copy, since lenses are compared by kind and id and not by identity.
  // The same id under another kind is a different lens.
  expect([toggleLens(null, tag), toggleLens(tag, { ...tag }), toggleLens(tag, playbook)]).toEqual([
    tag,
    null,
    playbook,
  ]);
});
