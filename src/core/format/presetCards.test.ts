/*
 * Checks the cards of grid and DCA templates, from raw config to texts and settings. Each test
 * makes one template, so the result is that card followed by the one for custom settings.
 */
import { expect, test } from 'vitest';
import type { DcaPresetConfig, GridPresetConfig } from '#records/bots';
import { dcaPresetCards } from './dcaPresetCards';
import { gridPresetCards } from './gridPresetCards';

const about = { label: 'Balanced', description: 'For most.' };

// Figures may come as texts: "15" becomes 15. A daily loss of 0 reads "0" but sets no limit. The
// key comes from the id unless the config names its own preset.
test.each<[GridPresetConfig, object]>([
  [
    { atr_mult: 5, grid_count: 20, breaker: { max_dd_pct: '15', daily_loss_pct: 0 } },
    { presetKey: 'balanced', range: 'ATR×5 · medium', gridsN: 20, maxDDN: 15, daily: '0', dailyPctN: null },
  ],
  [
    { atr_mult: '3.5', preset: 'own' },
    { presetKey: 'own', range: 'ATR×3.5 · sempit', atrMult: 3.5, grids: '—' },
  ],
  [{ range_pct: 8 }, { range: '±8%', atrMult: null, maxDD: '0', maxDDN: null }],
])('a grid template with %j sets %j', (config, card) => {
  const [made, custom] = gridPresetCards([{ ...about, id: 'grid_balanced', config }]);
  // Icon and recommendation come from the id alone, so they are the same for each config.
  expect(made).toMatchObject({ icon: '⚖️', recommended: true, ...card });
  expect(custom).toMatchObject({ id: 'custom', presetKey: 'custom', range: '—', gridsN: null, atrMult: null });
});

// An interval that names a trigger is split in two: the kind "trigger" and its name in small
// letters. An unknown rule such as "moon" is shown as it is, and an unknown interval counts as
// daily.
test.each<[DcaPresetConfig, object]>([
  [
    { interval: 'RSI_BELOW_30', trend_filter_rules: ['rsi_below_70'], amount_per_buy: '10' },
    {
      intervalCanon: 'trigger',
      triggerCanon: 'rsi_below_30',
      amount: '$10',
      trendFilter: 'Tanpa filter',
      trendEnabledN: true,
      trendRsiN: true,
      trendEmaN: false,
    },
  ],
  [
    { interval: 'weekly', trend_filter_enabled: true, trend_filter_rules: ['ema50_gt_ema200', 'moon'], so_count: 4 },
    { intervalCanon: 'weekly', interval: 'Weekly', trendFilter: 'EMA50 > EMA200 + moon', trendEmaN: true, soCountN: 4 },
  ],
  [
    { interval: 'biweekly', trend_filter_enabled: true },
    { intervalCanon: 'daily', trendFilter: 'Off', amountN: null },
  ],
])('a DCA template with %j sets %j', (config, card) => {
  // This id has no look of its own, hence the robot.
  const [made, custom] = dcaPresetCards([{ ...about, id: 'dca_new', config }]);
  expect(made).toMatchObject({ icon: '🤖', recommended: false, ...card });
  expect(custom).toMatchObject({ id: 'custom-dca', presetKey: 'custom', intervalCanon: null, soEnabledN: false });
});
