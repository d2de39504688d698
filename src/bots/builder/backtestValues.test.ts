/*
 * Pins the wording of backtest results, using the real catalogue, so a changed translation can
 * break these expectations too.
 */
import { expect, test } from 'vitest';
import { translate } from '#i18n/catalogue';
import { backtestLabel, formatBacktestValue } from './backtestValues';

// Each row holds a result's name, its value and the expected text. The same value may read
// differently under another name: costs flip their sign, so a funding of -2.57 reads as a gain of
// $2.57.
test.each([
  ['leverage_applied', 3, '3x'],
  ['total_fills', 1234, '1,234'],
  ['estimated_pnl_usd', -0.5, '-$0.5000'],
  ['estimated_pnl_usd', 0, '$0.00'],
  ['estimated_fee_usd', 2.9, '-$2.90'],
  ['estimated_funding_usd', -2.57, '$2.57'],
  ['avg_entry_usd', 1234.5, '$1,234.50'],
  ['neutral_harga_seed', 0.0123, '$0.012300'],
  ['avg_entry_usd', 0.003747, '$0.00374700'],
  ['period_days_efektif', 29.5, '29.50'],
  ['max_drawdown_pct', 6.789, '6.79%'],
  ['something_new', 1.5, '1.5000'],
  ['tf_basis', '240', '4H'],
  ['tf_basis', '15', '15m'],
  ['exchange', 'okx', 'OKX'],
  ['schedule_mode', 'signal', 'Sinyal'],
  ['stopped_reason', 'daily_loss', 'Rugi harian'],
  ['schedule_mode', 'every_full_moon', 'every full moon'],
  ['stopped_out', false, 'Tidak'],
  ['notes', ['a_b', 'c'], 'a b, c'],
  ['notes', [], '—'],
  ['total_buys', null, '—'],
  ['total_buys', Number.NaN, '—'],
])('%s %o reads "%s"', (key, value, text) => {
  expect(formatBacktestValue(key, value, translate)).toBe(text);
});

// The second name is known but has no label, which takes the same fallback as an unknown name.
test('a result without a label is shown by its name', () => {
  expect(backtestLabel('cycles', translate)).toBe('Siklus');
  expect(backtestLabel('trailing_up_levels', translate)).toBe('trailing up levels');
});
