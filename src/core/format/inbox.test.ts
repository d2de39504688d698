/*
 * Checks what the inbox makes of a notification: its link, target screen, symbol, title, look and
 * daily totals. Many rows hold broken input, since the details of a notification may contain
 * anything.
 */
import { expect, test } from 'vitest';
import { formatSummaryDate, parseSummaryTotals } from './dailySummary';
import { inboxCategoryStyle, inboxIcon } from './inboxLook';
import { inboxActionTarget, inboxLink, inboxSymbol, isChartablePair } from './inboxTargets';
import { inboxDetail, inboxGroupSymbol, stripSymbolSuffix, titleHead } from './inboxTexts';

test.each([
  ['https://news.example/a', true],
  ['HTTP://news.example', true],
  ['javascript:alert(1)', false],
  ['//news.example', false],
  ['news.example', false],
  ['https://', false],
  [42, false],
  [undefined, false],
])('%s is a link: %s', (url, isLink) => {
  expect(inboxLink({ meta: { url } })).toBe(isLink ? url : null);
});

// Summaries and digests are sorted out before the category is looked at, so a daily summary under
// Trading leads nowhere. A symbol that is not a text still opens Trade, but without a pair.
test.each([
  [{ category: 'Trading', event_key: 'fill' }, { tab: 'Journal' }],
  [{ category: 'Trading', event_key: 'daily_summary' }, null],
  [{ category: 'Alerts', event_key: 'digest' }, null],
  [
    { category: 'Alerts', event_key: 'alert', meta: { symbol: 'BTCUSDT' } },
    { tab: 'Trade', pair: 'BTCUSDT' },
  ],
  [{ category: 'Alerts', event_key: 'alert', meta: { symbol: 7 } }, { tab: 'Trade' }],
  [
    { category: 'Security', event_key: 'login', meta: null },
    { tab: 'Settings', panel: 'account' },
  ],
  [{ category: 'Security', event_key: 'apikey' }, { tab: 'API Keys' }],
] as const)('a notification with %o leads to %o', (item, target) => {
  expect(inboxActionTarget(item)).toEqual(target);
});

// Spaces at the ends and small letters are repaired before the check. A symbol may have up to 24
// characters, so 25 give null. "ETH-PERP" can be shown, but its hyphen rules out a chart.
test.each([
  [' btcusdt ', 'BTCUSDT', true],
  ['ETH-PERP', 'ETH-PERP', false],
  ['BTC USDT', null, false],
  ['A'.repeat(25), null, false],
  ['', null, false],
  [null, null, false],
])('the symbol "%s" reads %s and has a chart: %s', (symbol, text, hasChart) => {
  const shown = inboxSymbol({ meta: { symbol } });
  expect(shown).toBe(text);
  expect(isChartablePair(shown ?? '')).toBe(hasChart);
});

// The pair is compared in capitals. If nothing would be left before it, the whole title stays.
// Without a symbol, the title comes back untouched, even with its spaces.
test.each([
  ['Alert: BTCUSDT', 'BTCUSDT', 'Alert'],
  [' Alert: btcusdt ', 'BTCUSDT', 'Alert'],
  [': BTCUSDT', 'BTCUSDT', ': BTCUSDT'],
  ['Alert: ETHUSDT', 'BTCUSDT', 'Alert: ETHUSDT'],
  [' Alert ', null, ' Alert '],
  [null, 'BTCUSDT', ''],
])('the title "%s" beside the symbol %s reads "%s"', (title, symbol, text) => {
  expect(stripSymbolSuffix(title, symbol)).toBe(text);
});

test('notifications of a kind are told apart by their pair', () => {
  const symbolOf = (title: string, symbol?: unknown) => inboxGroupSymbol({ title, meta: { symbol } });
  // The symbol in the details wins over the one in the title.
  expect(symbolOf('TP hit: BTCUSDT', ' ETHUSDT ')).toBe('ETHUSDT');
  // Only the first colon separates, so later ones stay in the text.
  expect(symbolOf('TP hit: BTCUSDT: 2')).toBe('BTCUSDT: 2');
  expect([symbolOf('TP hit'), symbolOf('TP hit: ', ' ')]).toEqual([null, null]);
  expect([' TP hit : BTCUSDT', 'Login', null].map(titleHead)).toEqual(['TP hit', 'Login', '']);
});

// The event is looked up before the category: "liq" has its own icon, while "new" falls back to
// that of Trading. A blank detail counts as none, but other details keep their outer spaces.
test('an unknown kind of notification has a plain look', () => {
  expect(inboxIcon({ category: 'Trading', event_key: 'liq' })).toBe('warning');
  expect(inboxIcon({ category: 'Trading', event_key: 'new' })).toBe('trade');
  expect(inboxCategoryStyle('New').icon).toBe('•');
  expect([' ', 5, ' more '].map((detail) => inboxDetail({ meta: { detail } }))).toEqual([null, null, ' more ']);
});

// Unknown fields are dropped, but a single missing or invalid figure rejects the whole summary.
test('a daily summary is used only if it is complete', () => {
  const totals = { closed: 4, open: 1, total_pnl: -12.5, wins: 1, losses: 3, winrate: 25 };
  expect(parseSummaryTotals({ ...totals, extra: 'x' })).toEqual(totals);
  for (const broken of [{ ...totals, wins: null }, { ...totals, winrate: Number.NaN }, [totals], null]) {
    expect(parseSummaryTotals(broken)).toBeNull();
  }
  expect(['2026-03-01', '2026-13-01', null].map(formatSummaryDate)).toEqual(['01 Mar', null, null]);
});
