import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import { pairNamed } from '#service/prices/pairs';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import type { Brakes, DcaPlan, DcaSettings, GridPlan, GridSettings, Ladder } from './Bot';

const NO_BRAKES: Brakes = { maxDrawdown: null, onDrawdown: 'close', dailyLoss: null, capital: null };

const breaker = {
  max_dd_pct: '0',
  daily_loss_limit: '0',
  daily_loss_mode: 'usd',
  daily_loss_pct: null,
  capital_lock: '0',
  max_dd_action: 'off',
} as const;

const sentGrid: GridDeployRequest = {
  pair: 'BTCUSDT',
  exchange: 'bybit',
  preset: 'custom',
  range_low: '1',
  range_high: '2',
  grid_count: 10,
  capital: '1000',
  breaker,
  tf: '60',
  direction: 'long',
  allocation_mode: 'equal',
  grid_spacing_mode: 'geometric',
  allocation_multiplier: null,
  stop_loss_pct: null,
  take_profit_pct: null,
  entry_trigger_price: null,
  trailing_stop_pct: null,
  trailing_up_levels: 0,
  trailing_down_levels: 0,
  trailing_down_sl_mode: null,
  trailing_down_floor_price: null,
  leverage: null,
};

const sentDca: DcaDeployRequest = {
  pair: 'BTCUSDT',
  exchange: 'bybit',
  direction: 'long',
  preset: 'custom',
  builder_kind: 'pro',
  interval: 'daily',
  custom_cron: null,
  amount_per_buy: '100',
  trend_filter_enabled: false,
  trend_filter_rules: [],
  breaker,
  schedule_mode: 'continuous',
  interval_hours: null,
  interval_minutes: 0,
  signal_filters: [],
  buy_time_utc: null,
  first_buy_mode: 'instant',
  combine_logic: 'AND',
  buy_size_mode: 'fixed_usd',
  dynamic_multiplier: null,
  exit_mode: 'tp_target',
  exit_value: '1',
  leverage: null,
  so_enabled: true,
  so_count: 3,
  so_size_usd: '100',
  price_deviation_pct: '1',
  step_scale: '1',
  volume_scale: '1',
  take_profit_pct: '1',
  stop_loss_pct: null,
  cycle_mode: true,
  max_deal_hours: 0,
  signal_filter_params: {},
};

interface Terms<Plan> {
  readonly symbol?: string;
  readonly leverage?: number;
  readonly brakes?: Partial<Brakes>;
  readonly plan: Partial<Plan>;
}

const PLAIN_GRID: Omit<GridPlan, 'low' | 'high'> = {
  direction: 'long',
  count: 10,
  spacing: 'geometric',
  capital: 1000,
  growth: 1,
  stopLoss: null,
  takeProfit: null,
  trailingStop: null,
  entryPrice: null,
  trailingUp: 0,
  trailingDown: 0,
  stopFollows: false,
  floor: null,
};

/** A grid for tests, with what matters to one of them. */
export function gridFor(
  wallet: Wallet,
  {
    symbol = 'BTCUSDT',
    leverage = 1,
    brakes,
    plan,
  }: Terms<GridPlan> & { readonly plan: Pick<GridPlan, 'low' | 'high'> },
): GridSettings {
  return {
    kind: 'grid',
    pair: pairNamed(symbol, wallet.exchange),
    wallet,
    leverage,
    brakes: { ...NO_BRAKES, ...brakes },
    plan: { ...PLAIN_GRID, ...plan },
    sent: sentGrid,
  };
}

export const PLAIN_LADDER: Ladder = {
  count: 3,
  size: 100,
  deviation: 1,
  step: 1,
  volume: 1,
  deviationAtr: null,
  stepAtr: null,
  atrTimeframe: '60',
};

const PLAIN_DCA: DcaPlan = {
  direction: 'long',
  amount: 100,
  dynamic: null,
  schedule: 'continuous',
  every: null,
  buyTime: null,
  isInstant: true,
  filters: null,
  ladder: PLAIN_LADDER,
  takeProfit: 1,
  isTrailing: false,
  stopLoss: null,
  cycles: true,
  longestDeal: null,
};

/** A DCA bot for tests, with what matters to one of them. */
export function dcaFor(
  wallet: Wallet,
  { symbol = 'BTCUSDT', leverage = 1, brakes, plan }: Terms<DcaPlan>,
): DcaSettings {
  return {
    kind: 'dca',
    pair: pairNamed(symbol, wallet.exchange),
    wallet,
    leverage,
    brakes: { ...NO_BRAKES, ...brakes },
    plan: { ...PLAIN_DCA, ...plan },
    sent: sentDca,
  };
}
