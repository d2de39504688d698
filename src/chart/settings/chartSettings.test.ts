// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { indicatorConfig } from '#chart/indicators/indicatorConfigs';
import { chartSettings, resetFormChart } from './chartSettings';

// The grid is switched off in storage to show that a form does take over the settings that are not
// forced to plain ones.
test('a chart in a form opens with plain candles on a normal scale, and changes nothing on the trade chart', () => {
  // Storage is filled before the first chartSettings call, because a store reads it on creation.
  // '2' is the position of 'percent' in the list of scales.
  localStorage.setItem('chart:scale-mode', '2');
  localStorage.setItem('chart:type', 'heikin_ashi');
  localStorage.setItem('chart:grid', '0');
  const form = chartSettings('form');
  expect(form.getState()).toMatchObject({ scale: 'normal', type: 'candle', hasGrid: false });

  form.setState({ scale: 'log', type: 'heikin_ashi' });
  expect(localStorage.getItem('chart:scale-mode')).toBe('2');
  resetFormChart();
  expect(form.getState()).toMatchObject({ scale: 'normal', type: 'candle' });
  // The main chart's store is created only here, so it reads what is in storage after the form's
  // changes.
  expect(chartSettings('utama').getState()).toMatchObject({ scale: 'percent', type: 'heikin_ashi' });
});

test('a tab stores only what it has changed, so that settings made in another tab stay', () => {
  // Both stores exist before storage is changed below, so they don't know the new values, just
  // like a tab that was opened earlier.
  const [settings, indicators] = [chartSettings('kedua'), indicatorConfig('kedua')];
  const [rsi, cci] = [indicators.getState().rsi, indicators.getState().cci];
  const elsewhere = { rsi: { period: 21 } };
  localStorage.setItem('chart:grid:kedua', '0');
  localStorage.setItem('chart:indicator-config:kedua', JSON.stringify(elsewhere));

  // In this store the grid is still on. Writing all its settings would put '1' over the other
  // tab's '0'.
  settings.setState({ hasVolume: false });
  indicators.setState({ cci: cci?.map((entry) => ({ ...entry, width: 3 })) });
  // This tab's own period differs from 21, so a stored 21 can only be the other tab's.
  expect(rsi?.[0]?.settings.period).not.toBe(21);
  expect(localStorage.getItem('chart:grid:kedua')).toBe('0');
  expect(localStorage.getItem('chart:show-volume:kedua')).toBe('0');
  const stored = JSON.parse(localStorage.getItem('chart:indicator-config:kedua') ?? '{}');
  expect(stored).toMatchObject({ ...elsewhere, cci: { width: 3 } });
});
