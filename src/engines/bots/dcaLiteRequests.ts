/*
 * Turns the settings of a lite bot into the request that creates it or the one that changes it.
 * Both start from the same shared fields, so a bot is described alike in either case, and differ
 * in how they express a missing pause, stop loss or leverage. The brakes are also used by
 * dcaLitePlan for its risk figures, so a change to them alters the forecast as well as the
 * requests.
 */
import type { DcaDeployRequest, DcaUpdateRequest } from '#records/dcaBots';
import { type Direction, type Percent, toDecimalText } from '#records/units';
import { type BreakerValues, breakerRequest } from './BreakerValues';

/**
 * Nothing here is validated: dcaLitePlan sets `base` to 0 when there is no amount, and reports
 * that as a fault beside the settings.
 */
export interface DcaLiteSettings {
  readonly pair: string;
  readonly exchange: string;
  readonly direction: Direction;
  /** Margin of the first buy, and of the first averaging order. */
  readonly base: number;
  /** The most that the bot may use. */
  readonly capital: number;
  /**
   * Doesn't count the first buy: 5 means up to six buys.
   */
  readonly soCount: number;
  readonly deviationPct: Percent;
  /**
   * Factor from one price step to the next; at 1 and a deviation of 3 the orders lie at 3, 6 and 9
   * percent.
   */
  readonly stepScale: number;
  readonly volumeScale: number;
  readonly takeProfitPct: Percent;
  /** 0 for none. */
  readonly stopLossPct: Percent;
  readonly leverage: number;
  /** Whether a new deal follows each one: at once, or with `reenters` after `intervalMinutes`. */
  readonly cycles: boolean;
  /**
   * Has no effect without `cycles`.
   */
  readonly reenters: boolean;
  readonly intervalMinutes: number;
}

/** Brakes of a lite bot. Only its capital lock and its stop loss limit it; nothing happens at a drawdown. */
export const liteBrakes = (capital: number): BreakerValues => ({
  maxDD: 15,
  maxDDAction: 'off',
  dailyLossMode: 'usd',
  dailyLoss: 0,
  dailyLossPct: 0,
  capLock: capital,
});

/**
 * One text for the size serves both the first buy and the averaging orders, and one for the target
 * both exit fields, so the pairs can't drift apart.
 */
function shared(settings: DcaLiteSettings) {
  const { base, capital, takeProfitPct, stopLossPct, cycles, reenters } = settings;
  const size = toDecimalText(base);
  const takeProfit = toDecimalText(Number(takeProfitPct));
  return {
    preset: 'custom',
    interval: 'daily',
    amount_per_buy: size,
    trend_filter_enabled: false,
    trend_filter_rules: [],
    breaker: breakerRequest(liteBrakes(capital)),
    schedule_mode: cycles ? (reenters ? 'interval' : 'continuous') : 'manual',
    interval_hours: null,
    combine_logic: 'AND',
    signal_filter_params: {},
    buy_size_mode: 'fixed_usd',
    dynamic_multiplier: null,
    exit_mode: 'tp_target',
    exit_value: takeProfit,
    so_enabled: true,
    so_count: settings.soCount,
    so_size_usd: size,
    price_deviation_pct: toDecimalText(Number(settings.deviationPct)),
    step_scale: toDecimalText(settings.stepScale),
    volume_scale: toDecimalText(settings.volumeScale),
    take_profit_pct: takeProfit,
    stop_loss_pct: Number(stopLossPct) > 0 ? toDecimalText(Number(stopLossPct)) : null,
    cycle_mode: cycles,
    max_deal_hours: 0,
  };
}

/**
 * Null unless both switches are on, since the settings keep their minutes even when no pause
 * applies.
 */
const pauseOf = ({ cycles, reenters, intervalMinutes }: DcaLiteSettings) =>
  cycles && reenters ? intervalMinutes : null;

export const dcaLiteDeployRequest = (settings: DcaLiteSettings): DcaDeployRequest => ({
  ...shared(settings),
  pair: settings.pair,
  exchange: settings.exchange,
  direction: settings.direction,
  builder_kind: 'lite',
  custom_cron: null,
  interval_minutes: pauseOf(settings),
  signal_filters: [],
  buy_time_utc: null,
  first_buy_mode: 'instant',
  leverage: settings.leverage > 1 ? settings.leverage : null,
});

/**
 * Pair, exchange and direction are left out, so an edit doesn't send them. No pause is 0 here, not
 * null, and a stop loss of 0 sets `clear_stop_loss` next to the null from the shared fields.
 */
export const dcaLiteUpdateRequest = (settings: DcaLiteSettings): DcaUpdateRequest => ({
  ...shared(settings),
  interval_minutes: pauseOf(settings) ?? 0,
  leverage: settings.leverage,
  clear_stop_loss: !(Number(settings.stopLossPct) > 0),
});
