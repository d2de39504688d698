// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { DailySummaryView } from './DailySummaryView';
import { parseDailySummary } from './parseDailySummary';

/**
 * The win rate has a fraction, so that the rounding to 67% shows.
 */
const AUTO = { closed: 3, open: 2, total_pnl: -4.5, wins: 2, losses: 1, winrate: 66.6 };
/**
 * Mixes valid and broken parts. The venues ' ' and 7, the balance given as text and the manual
 * trades with the win rate 'x' must all be missing from the page.
 */
const SUMMARY = {
  v: 1,
  saldo: [
    { slot: 'bot', usdt: 10, n: 3 },
    { slot: 'manual', usdt: 1234.5, n: 3, venues: ['bybit', ' ', 7, 'okx'] },
    { slot: 'manual', usdt: '5' },
  ],
  trade: { auto: AUTO, manual: { ...AUTO, winrate: 'x' }, total_pnl: 0, total_closed: 3 },
  hari: '2026-03-01',
  total: { usdt: 1244.5, unrealized: -1, tak_terbaca: 1 },
  bot: { running: 2, margin: 50, upnl: 1 },
};

/**
 * Wraps the summary as a notice's meta carries it, then parses and draws it. The error keeps a
 * rejected summary from passing as an empty page.
 */
async function textOf(ringkas: object): Promise<string> {
  const summary = parseDailySummary({ ringkas });
  if (!summary) throw new Error('That is no summary');
  const { page } = await draw(<DailySummaryView summary={summary} />);
  return page.textContent;
}

test('a summary shows balances, trades and bots, and leaves out broken parts', async () => {
  // The text of neighbouring elements runs together without spaces. The bot slot names no venues
  // and so shows its 3 wallets, while the manual slot has the same n but shows its venues.
  expect(await textOf(SUMMARY)).toBe(
    'SaldoAkun bot3 dompet10.00 USDTAkun manualbybit, okx1234.50 USDTTotal1244.50 USDT' +
      'PnL belum terealisasi-1.00 USDT1 dompet ga kebaca, ga ikut dihitung' +
      'Trade · 01 MarOtomatis3 closed · W 2 L 1 · WR 67% · 2 open-4.50 USDTPnL 3 trade ditutup+0.00 USDT' +
      'Bot2 running · margin 50.00 USDT+1.00 USDT',
  );
});

test('a day without trades says so, unless some are still open', async () => {
  // Both sources can be present and still have nothing to show: neither closed nor open trades.
  const idle = { ...AUTO, closed: 0, open: 0 };
  const trade = { total_pnl: 0, total_closed: 0 };
  expect(await textOf({ ...SUMMARY, trade: { ...trade, auto: idle } })).toContain('Tidak ada trade kemarin');
  // Two open trades are enough for the list, in which the idle manual source gets no row.
  const text = await textOf({ ...SUMMARY, trade: { ...trade, auto: { ...idle, open: 2 }, manual: idle } });
  expect(text).toContain('Otomatis0 closed');
  expect(text).toContain('PnL 0 trade ditutup');
  expect(text).not.toContain('Manual0');
});

// Each case spoils one thing that the parser insists on. A single bad balance is skipped, but here
// no valid one remains.
test.each([
  ['another version', { ...SUMMARY, v: 2 }],
  ['a version in words', { ...SUMMARY, v: '1' }],
  ['no balance that is a number', { ...SUMMARY, saldo: [{ slot: 'bot', usdt: '10' }] }],
  ['no trades', { ...SUMMARY, trade: null }],
  ['a text', 'ringkas'],
])('%s is no summary', (_what, ringkas) => {
  expect(parseDailySummary({ ringkas })).toBeNull();
});
