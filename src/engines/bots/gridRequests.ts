/*
 * Turns a grid whose figures are already numbers into the bodies of three requests: deploying a
 * bot, updating one and running a backtest. Prices and capital go out as decimal text, while
 * counts stay numbers. Nothing here checks the range or the capital, so the caller has to rule out
 * faults first; gridPlan does so and picks which requests to make.
 */
import { isPositive } from '#base/isPositive';
import type { GridBacktestRequest, GridDeployRequest, GridUpdateRequest } from '#records/gridBots';
import { type DecimalText, toDecimalText } from '#records/units';
import { type BreakerValues, breakerRequest } from './BreakerValues';
import { type GridSettings, USUAL_MULTIPLIER } from './gridChoices';

/** A grid with all figures valid, so that it can be traded with real money. */
export interface ReadyGrid extends GridSettings {
  readonly exchange: string;
  readonly pair: string;
  readonly preset: string;
  readonly low: number;
  readonly high: number;
  /**
   * Number of grids, which is one less than the number of levels that share the capital.
   */
  readonly count: number;
  readonly capital: number;
  /**
   * Null if the form has 0, since readyGrid turns that into null.
   */
  readonly leverage: number | null;
  readonly brakes: BreakerValues;
}

/** Null for a setting that is off. */
const textOrNull = (figure: GridSettings['floor']): DecimalText | null =>
  isPositive(figure) ? toDecimalText(figure) : null;

const rangeOf = ({ low, high, count }: ReadyGrid) => ({
  range_low: toDecimalText(low),
  range_high: toDecimalText(high),
  grid_count: count,
});

/**
 * Fields that deployment and backtest have in common. The multiplier goes out only with custom
 * allocation, where USUAL_MULTIPLIER replaces one that isn't positive.
 */
function sharedOf(grid: ReadyGrid) {
  const { allocation, multiplier } = grid;
  return {
    ...rangeOf(grid),
    pair: grid.pair,
    exchange: grid.exchange,
    capital: toDecimalText(grid.capital),
    tf: grid.tf,
    direction: grid.direction,
    allocation_mode: allocation,
    grid_spacing_mode: grid.spacing,
    allocation_multiplier:
      allocation === 'custom' ? toDecimalText(isPositive(multiplier) ? multiplier : USUAL_MULTIPLIER) : null,
    stop_loss_pct: textOrNull(Number(grid.stopLoss)),
    trailing_stop_pct: textOrNull(Number(grid.trailingStop)),
    entry_trigger_price: textOrNull(grid.entryPrice),
    leverage: grid.leverage,
  };
}

/**
 * Only long grids with geometric spacing can follow the price. For others the form keeps these settings, but they are
 * not sent.
 */
export function gridDeployRequest(grid: ReadyGrid): GridDeployRequest {
  // The stop mode and the floor depend on the result: a short grid with trailingDown 5 sends 0
  // levels, and null for both.
  const canTrail = grid.direction === 'long' && grid.spacing === 'geometric';
  const trailingDown = canTrail ? grid.trailingDown : 0;
  return {
    ...sharedOf(grid),
    preset: grid.preset,
    breaker: breakerRequest(grid.brakes),
    take_profit_pct: textOrNull(Number(grid.takeProfit)),
    trailing_up_levels: canTrail ? grid.trailingUp : 0,
    trailing_down_levels: trailingDown,
    trailing_down_sl_mode: trailingDown > 0 ? (grid.stopFollows ? 'follow' : 'fixed') : null,
    trailing_down_floor_price: trailingDown > 0 ? textOrNull(grid.floor) : null,
  };
}

/** An activated bot can only change its brakes. */
export const gridUpdateRequest = (grid: ReadyGrid, isPending: boolean): GridUpdateRequest => ({
  breaker: breakerRequest(grid.brakes),
  ...(isPending && { preset: grid.preset, ...rangeOf(grid) }),
});

const BACKTEST_DAYS = 30;

/**
 * Takes the limits as flat fields instead of a breaker. The daily loss percentage is null unless
 * its mode is 'pct', and trailing counts of 0 become null, whereas a deployment sends 0.
 */
export function gridBacktestRequest(grid: ReadyGrid): GridBacktestRequest {
  const { brakes } = grid;
  return {
    ...sharedOf(grid),
    strategy_type: 'grid',
    period_days: BACKTEST_DAYS,
    grid_take_profit_pct: textOrNull(Number(grid.takeProfit)),
    max_dd_pct: textOrNull(Number(brakes.maxDD)),
    max_dd_action: brakes.maxDDAction,
    trailing_up_levels: grid.trailingUp || null,
    trailing_down_levels: grid.trailingDown || null,
    daily_loss_limit: textOrNull(brakes.dailyLoss),
    daily_loss_pct: brakes.dailyLossMode === 'pct' ? textOrNull(Number(brakes.dailyLossPct)) : null,
  };
}
