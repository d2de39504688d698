/*
 * Provides one grid bot and one DCA bot that share their pair, exchange, status and results.
 * Amounts are partly text and partly numbers, so code that is tested with them has to convert
 * both.
 */
import type { WireDcaBot } from '#records/dcaBots';
import type { WireGridBot } from '#records/gridBots';

const common = {
  pair: 'BTCUSDT',
  exchange: 'bybit',
  preset: 'custom',
  status: 'running',
  realized_pnl_usd: '12.50',
  unrealized_pnl_usd: -3,
  max_dd_pct: '15',
  daily_loss_limit: '0',
  capital_lock: '0',
  created_at: '2026-05-14T11:00:00Z',
} as const;

/** Bots for unit tests, in the service's format. */
export const wireGrid: WireGridBot = {
  ...common,
  id: 'grid-1',
  range_low: '60000',
  range_high: '70000',
  grid_count: 9,
  capital_usd: '300',
  fills_count: 4,
};

/**
 * It has averaging orders configured but no buys yet, so tests of an open deal must override
 * `buys_count`.
 */
export const wireDca: WireDcaBot = {
  ...common,
  id: 'dca-1',
  interval: 'daily',
  amount_per_buy: '10',
  trend_filter_enabled: false,
  trend_filter_rules: [],
  so_enabled: true,
  so_count: 3,
  price_deviation_pct: '2',
  step_scale: '1.5',
  volume_scale: '2',
  buys_count: 0,
  next_buy_at: null,
};
