/*
 * Turns two fixed tables of templates, one for grids and one for DCA bots, into the presets that
 * the builders get. The tables keep each text in both languages, and `botPresets` picks one
 * through the `say` of its caller, so the tables themselves never change. Both kinds use the same
 * three names, and the kind is put before the name to keep the ids apart.
 */
import type { BotPreset, BotPresets, DcaPresetConfig, GridPresetConfig } from '#records/bots';
import type { Words } from '#service/words';

interface Template<Config> {
  readonly preset: string;
  readonly label: Words;
  readonly description: Words;
  readonly config: Config;
}

/**
 * These heads are spread into both tables, so a changed `preset` here changes the id and the
 * config of the grid and of the DCA preset.
 */
const CONSERVATIVE = { preset: 'conservative', label: { id: 'Konservatif', en: 'Conservative' } };
const BALANCED = { preset: 'balanced', label: { id: 'Seimbang', en: 'Balanced' } };
const AGGRESSIVE = { preset: 'aggressive', label: { id: 'Agresif', en: 'Aggressive' } };

/**
 * From the first to the last entry the range narrows while the grids double: 7, 5, 3 against 10,
 * 20, 40. The descriptions rely on that order.
 */
const GRIDS: readonly Template<GridPresetConfig>[] = [
  {
    ...CONSERVATIVE,
    description: {
      id: 'Range lebar dengan sedikit grid: jarang trading, jarang keluar range.',
      en: 'A wide range with few grids: trades rarely, and rarely leaves its range.',
    },
    config: { atr_mult: 7, grid_count: 10, breaker: { max_dd_pct: '10', daily_loss_pct: '3' } },
  },
  {
    ...BALANCED,
    description: {
      id: 'Range sedang untuk pasar yang bergerak naik turun.',
      en: 'A medium range for a market that goes up and down.',
    },
    config: { atr_mult: 5, grid_count: 20, breaker: { max_dd_pct: '15', daily_loss_pct: '5' } },
  },
  {
    ...AGGRESSIVE,
    description: {
      id: 'Range sempit dengan banyak grid: sering trading, cepat keluar range.',
      en: 'A narrow range with many grids: trades often, and soon leaves its range.',
    },
    config: { atr_mult: 3, grid_count: 40, breaker: { max_dd_pct: '90', daily_loss_pct: '8' } },
  },
];

const LADDERS: readonly Template<DcaPresetConfig>[] = [
  {
    ...CONSERVATIVE,
    description: {
      id: 'Sedikit averaging dengan jarak lebar dan ukuran yang tetap.',
      en: 'Few averaging orders, far apart and all of one size.',
    },
    config: { so_count: 3, price_deviation_pct: '4', step_scale: '1.3', volume_scale: '1', take_profit_pct: '2' },
  },
  {
    ...BALANCED,
    description: {
      id: 'Lima averaging yang makin besar, untuk koreksi yang biasa.',
      en: 'Five averaging orders that grow, for a usual correction.',
    },
    config: { so_count: 5, price_deviation_pct: '2.5', step_scale: '1.2', volume_scale: '1.3', take_profit_pct: '2.5' },
  },
  {
    ...AGGRESSIVE,
    description: {
      id: 'Averaging rapat yang cepat membesar. Butuh modal paling banyak.',
      en: 'Close averaging orders that grow fast. Needs the most capital.',
    },
    config: { so_count: 8, price_deviation_pct: '1.5', step_scale: '1.1', volume_scale: '1.5', take_profit_pct: '3' },
  },
];

/** Settings that all three DCA presets share. */
const DEAL: DcaPresetConfig = {
  amount_per_buy: '10',
  interval: 'daily',
  trend_filter_enabled: false,
  trend_filter_rules: [],
  so_enabled: true,
};

/** Presets of the bot builders. */
export function botPresets(say: (words: Words) => string): BotPresets {
  // Later spreads win: a template's own setting replaces a shared one of the same name. Without
  // `shared` nothing is spread, as for grids. The balanced ladder becomes `dca_balanced`, with
  // `preset: 'balanced'` in its config.
  const toPresets = <Config extends object>(kind: string, templates: readonly Template<Config>[], shared?: Config) =>
    templates.map(
      ({ preset, label, description, config }): BotPreset<Config> => ({
        id: `${kind}_${preset}`,
        label: say(label),
        description: say(description),
        config: { preset, ...shared, ...config },
      }),
    );
  return { grid: toPresets('grid', GRIDS), dca: toPresets('dca', LADDERS, DEAL) };
}
