/*
 * Turns a finished DCA plan into the bodies for deploying, updating and backtesting a bot. All
 * three start from `settingsOf`; `recordOf` adds what only a bot's record needs, and `beginningOf`
 * what only a new bot or a backtest needs. Limits and defaults were already applied in the plan,
 * so the work here is renaming fields, writing decimals as text and deciding between a value, null
 * and a flag that clears.
 */
import type { DcaBacktestRequest, DcaDeployRequest, DcaUpdateRequest } from '#records/dcaBots';
import { type DecimalText, type Percent, toDecimalText } from '#records/units';
import { breakerRequest } from './BreakerValues';
import type { DcaPlan } from './dcaPlan';
import { hasBuyTime } from './dcaSchedule';

const BACKTEST_DAYS = 30;

/**
 * Only null stays null; a 0 is sent as text. Use `textUnlessZero` where 0 means that nothing is
 * set.
 */
const textOrNull = (figure: number | Percent | null): DecimalText | null =>
  figure === null ? null : toDecimalText(Number(figure));

const textUnlessZero = (figure: number | Percent | null): DecimalText | null => textOrNull(figure || null);

/** The service's names of the intervals. The exact hours are sent with them. */
const INTERVALS = {
  hourly: 'daily',
  daily: 'daily',
  weekly: 'weekly',
  monthly: 'weekly',
  trigger: 'rsi_below_30',
  continuous: 'daily',
} as const;

/** Fields that every request contains. */
function settingsOf(plan: DcaPlan) {
  const { schedule, spacing, filters } = plan;
  // The plan can hold a multiplier for a distance that is set in percent. Each one is therefore
  // sent only if its own mode is `atr`, whereas the timeframe is needed as soon as either is.
  const [isFirstByAtr, isStepByAtr] = [spacing.soDevInitialMode === 'atr', spacing.soDevStepMode === 'atr'];
  // Re-entry minutes are 0 unless the schedule re-enters, even though the plan keeps the chosen
  // minutes.
  return {
    amount_per_buy: toDecimalText(plan.perBuy),
    interval: INTERVALS[schedule.interval],
    schedule_mode: schedule.mode,
    interval_hours: schedule.hours,
    interval_minutes: schedule.reenters ? schedule.reentryMinutes : 0,
    combine_logic: filters.combineLogic,
    signal_filters: filters.chosen,
    signal_filter_tf: filters.tf,
    signal_filter_params: filters.params,
    buy_size_mode: schedule.buySizeMode,
    dynamic_multiplier: textUnlessZero(schedule.dynamicMultiplier),
    exit_mode: plan.exitMode,
    exit_value: textUnlessZero(plan.exitValue),
    so_enabled: plan.soEnabled,
    so_count: plan.soCount,
    so_size_usd: textOrNull(spacing.soSizeUsd),
    price_deviation_pct: textOrNull(spacing.priceDeviationPct),
    step_scale: textOrNull(spacing.stepScale),
    volume_scale: textOrNull(spacing.volumeScale),
    so_dev_initial_mode: spacing.soDevInitialMode,
    so_dev_step_mode: spacing.soDevStepMode,
    so_atr_initial_mult: isFirstByAtr ? textOrNull(spacing.soAtrInitialMult) : null,
    so_atr_step_mult: isStepByAtr ? textOrNull(spacing.soAtrStepMult) : null,
    so_atr_tf: isFirstByAtr || isStepByAtr ? filters.tf : null,
    take_profit_pct: textOrNull(plan.takeProfit),
    cycle_mode: schedule.cycles,
    max_deal_hours: schedule.maxDealHours ?? 0,
  };
}

/**
 * The trailing `|| null` also catches the false from an interval without a buy time, so callers
 * get either a usable time or null.
 */
const buyTimeOf = ({ schedule }: DcaPlan): string | null => (hasBuyTime(schedule.interval) && schedule.buyTime) || null;

/** Further fields for new bots and backtests. */
function beginningOf(plan: DcaPlan) {
  // The chosen first buy mode counts only for clock intervals: a continuous bot begins at once and
  // a triggered one waits.
  const { interval, firstBuyMode } = plan.schedule;
  const byInterval = { continuous: 'instant', trigger: 'scheduled' } as const;
  return {
    pair: plan.pair,
    exchange: plan.exchange,
    direction: plan.direction,
    buy_time_utc: buyTimeOf(plan),
    first_buy_mode: interval === 'continuous' || interval === 'trigger' ? byInterval[interval] : firstBuyMode,
    leverage: plan.leverage,
  };
}

/** Further fields for a bot's record. */
function recordOf({ presetKey, filters, brakes, stopLoss }: DcaPlan) {
  // Rules are derived anew from the ticked filters, not copied from a saved bot. With only
  // `ma_position` ticked, the list is `ema50_gt_ema200`; the false entries are removed below.
  const rules = [
    filters.ticked.includes('ma_position') && 'ema50_gt_ema200',
    filters.ticked.includes('rsi_signal') && 'rsi_below_70',
  ];
  return {
    preset: presetKey,
    trend_filter_enabled: filters.isOn,
    trend_filter_rules: filters.isOn ? rules.filter((rule) => rule !== false) : [],
    breaker: breakerRequest(brakes),
    stop_loss_pct: textOrNull(stopLoss),
  };
}

/**
 * Spreading false adds no key, so only paper bots get `paper_start_equity`.
 */
export const dcaDeployRequest = (plan: DcaPlan): DcaDeployRequest => ({
  ...settingsOf(plan),
  ...recordOf(plan),
  ...beginningOf(plan),
  builder_kind: 'pro',
  custom_cron: null,
  ...(plan.use === 'paper' && { paper_start_equity: plan.paperEquity }),
});

/**
 * Pair, exchange and direction are left out, as `beginningOf` isn't used. Removing a buy time or
 * stop loss takes an explicit flag: a stop loss of null counts as 0 and sets `clear_stop_loss`,
 * one of 3 doesn't.
 */
export function dcaUpdateRequest(plan: DcaPlan): DcaUpdateRequest {
  const buyTime = buyTimeOf(plan);
  return {
    ...settingsOf(plan),
    ...recordOf(plan),
    leverage: plan.effLev,
    ...(buyTime && { buy_time_utc: buyTime }),
    clear_buy_time: !buyTime,
    clear_stop_loss: !(Number(plan.stopLoss) > 0),
  };
}

export function dcaBacktestRequest(plan: DcaPlan): DcaBacktestRequest {
  // A backtest takes the brakes as single fields, so they are picked out one by one rather than
  // nested under `breaker`.
  const { capital_lock, max_dd_pct, max_dd_action, daily_loss_limit, daily_loss_pct } = breakerRequest(plan.brakes);
  return {
    ...settingsOf(plan),
    ...beginningOf(plan),
    strategy_type: 'dca',
    period_days: BACKTEST_DAYS,
    so_stop_loss_pct: textOrNull(plan.stopLoss),
    capital_lock,
    max_dd_pct,
    max_dd_action,
    daily_loss_limit,
    daily_loss_pct,
  };
}
