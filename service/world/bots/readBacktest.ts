import type { BreakerRequest } from '#records/bots';
import type { DcaBacktestRequest } from '#records/dcaBots';
import type { GridBacktestRequest } from '#records/gridBots';
import { exchangeNamed } from '#service/prices/exchanges';
import type { DcaSettings, GridSettings } from './Bot';
import { readDca } from './readDca';
import { readGrid } from './readGrid';

type Brakes = Pick<GridBacktestRequest, 'max_dd_pct' | 'max_dd_action' | 'daily_loss_limit' | 'daily_loss_pct'>;

/**
 * Backtests send each limit as a field of its own, without a mode. The daily loss is in percent if a percentage was
 * sent.
 */
const breakerOf = (
  { max_dd_pct, max_dd_action, daily_loss_limit, daily_loss_pct }: Brakes,
  capital_lock: BreakerRequest['capital_lock'],
): BreakerRequest => ({
  max_dd_pct: max_dd_pct ?? '0',
  max_dd_action,
  daily_loss_limit: daily_loss_limit ?? '0',
  daily_loss_mode: daily_loss_pct === null ? 'usd' : 'pct',
  daily_loss_pct,
  capital_lock,
});

/** Wallet for the settings only. The backtest opens one of its own. */
const IMAGINED = { slot: 'manual', openedAt: 0 } as const;

const readGridTest = (sent: GridBacktestRequest): GridSettings =>
  readGrid(
    {
      ...sent,
      preset: 'custom',
      breaker: breakerOf(sent, sent.capital),
      take_profit_pct: sent.grid_take_profit_pct,
      trailing_up_levels: sent.trailing_up_levels ?? 0,
      trailing_down_levels: sent.trailing_down_levels ?? 0,
      trailing_down_sl_mode: null,
      trailing_down_floor_price: null,
    },
    { ...IMAGINED, exchange: exchangeNamed(sent.exchange).id },
  );

const readDcaTest = (sent: DcaBacktestRequest): DcaSettings =>
  readDca(
    {
      ...sent,
      preset: 'custom',
      builder_kind: 'pro',
      custom_cron: null,
      trend_filter_enabled: false,
      trend_filter_rules: [],
      breaker: breakerOf(sent, sent.capital_lock),
      stop_loss_pct: sent.so_stop_loss_pct,
    },
    { ...IMAGINED, exchange: exchangeNamed(sent.exchange).id },
  );

/** Reads the settings of the bot that is to be tested. */
export const readBacktest = (sent: GridBacktestRequest | DcaBacktestRequest): GridSettings | DcaSettings =>
  sent.strategy_type === 'grid' ? readGridTest(sent) : readDcaTest(sent);
