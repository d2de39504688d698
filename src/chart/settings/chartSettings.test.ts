// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { chartSettings, resetFormChart } from './chartSettings';

test('a chart in a form opens with plain candles on a normal scale, and changes nothing on the trade chart', () => {
  localStorage.setItem('chart:scale-mode', '2');
  localStorage.setItem('chart:type', 'heikin_ashi');
  localStorage.setItem('chart:grid', '0');
  const form = chartSettings('form');
  expect(form.getState()).toMatchObject({ scale: 'normal', type: 'candle', hasGrid: false });

  form.setState({ scale: 'log', type: 'heikin_ashi' });
  expect(localStorage.getItem('chart:scale-mode')).toBe('2');
  resetFormChart();
  expect(form.getState()).toMatchObject({ scale: 'normal', type: 'candle' });
  expect(chartSettings('utama').getState()).toMatchObject({ scale: 'percent', type: 'heikin_ashi' });
});
