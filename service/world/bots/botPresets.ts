import type { BotPreset, BotPresets, DcaPresetConfig, GridPresetConfig } from '#records/bots';

const grid = (
  preset: string,
  label: string,
  description: string,
  config: GridPresetConfig,
): BotPreset<GridPresetConfig> => ({ id: `grid_${preset}`, label, description, config: { preset, ...config } });

/** What the three ways of averaging share. */
const AVERAGING: DcaPresetConfig = {
  interval: 'daily',
  trend_filter_enabled: false,
  trend_filter_rules: [],
  so_enabled: true,
};

const dca = (
  preset: string,
  label: string,
  description: string,
  config: DcaPresetConfig,
): BotPreset<DcaPresetConfig> => ({
  id: `dca_${preset}`,
  label,
  description,
  config: { preset, ...AVERAGING, ...config },
});

/** The templates that the builders begin with. */
export const BOT_PRESETS: BotPresets = {
  grid: [
    grid('conservative', 'Konservatif', 'Range lebar dengan sedikit grid: jarang trading, jarang keluar range.', {
      atr_mult: 7,
      grid_count: 10,
      breaker: { max_dd_pct: '10', daily_loss_pct: '3' },
    }),
    grid('balanced', 'Seimbang', 'Range sedang untuk pasar yang bergerak naik turun.', {
      atr_mult: 5,
      grid_count: 20,
      breaker: { max_dd_pct: '15', daily_loss_pct: '5' },
    }),
    grid('aggressive', 'Agresif', 'Range sempit dengan banyak grid: sering trading, cepat keluar range.', {
      atr_mult: 3,
      grid_count: 40,
      breaker: { max_dd_pct: '90', daily_loss_pct: '8' },
    }),
  ],
  dca: [
    dca('conservative', 'Konservatif', 'Sedikit averaging dengan jarak lebar dan ukuran yang tetap.', {
      amount_per_buy: '10',
      so_count: 3,
      price_deviation_pct: '4',
      step_scale: '1.3',
      volume_scale: '1',
      take_profit_pct: '2',
    }),
    dca('balanced', 'Seimbang', 'Lima averaging yang makin besar, untuk koreksi yang biasa.', {
      amount_per_buy: '10',
      so_count: 5,
      price_deviation_pct: '2.5',
      step_scale: '1.2',
      volume_scale: '1.3',
      take_profit_pct: '2.5',
    }),
    dca('aggressive', 'Agresif', 'Averaging rapat yang cepat membesar. Butuh modal paling banyak.', {
      amount_per_buy: '10',
      so_count: 8,
      price_deviation_pct: '1.5',
      step_scale: '1.1',
      volume_scale: '1.5',
      take_profit_pct: '3',
    }),
  ],
};
