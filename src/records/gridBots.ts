/*
 * Types the calls by which grid bots are listed, deployed, changed and controlled, plus the limits
 * to look up before deploying. `GridRange` is the core: `GridSettings` builds on it for deployment
 * and backtest, and an update takes it in parts. Records from the service allow missing fields,
 * whereas deploy and backtest requests have to name each field, with null where the type admits
 * it. Backtest requests are only declared here; the call that runs them belongs to
 * `DcaOperations`.
 */
import type { BotEvent, BotPresets, BreakerRequest, PortfolioCheck, WireBot } from './bots';
import type { Unread } from './operation';
import type { DecimalText, Fraction, IsoTime, Numeric, TimeframeCode, UnixSeconds } from './units';

export interface OpenLot {
  /** Price; `q` is the quantity. */
  readonly p: Numeric;
  readonly q: Numeric;
  readonly side: string;
  readonly at?: UnixSeconds | null;
}

export interface RestingOrder {
  readonly price: Numeric;
  readonly side: string;
  readonly leg?: string | null;
}

export interface WireGridBot extends WireBot {
  readonly range_low: Numeric;
  readonly range_high: Numeric;
  readonly grid_count: number;
  readonly capital_usd: Numeric;
  /**
   * The type admits null, missing and empty, so `open_lots ?? []` is needed before looping.
   */
  readonly open_lots?: readonly OpenLot[] | null;
  readonly fills_count: number;
  readonly activated_at?: IsoTime | null;
  readonly dd_pct?: Numeric | null;
  readonly daily_loss_now?: Numeric | null;
  /**
   * Separate from the list below: either can be missing without the other, so don't take the
   * list's length for this count.
   */
  readonly resting_count?: number | null;
  readonly resting_orders?: readonly RestingOrder[] | null;
  readonly avg_entry_short_usd?: Numeric | null;
  readonly entry_armed?: boolean | null;
  readonly entry_trigger_price?: Numeric | null;
  readonly tf?: TimeframeCode | null;
  readonly allocation_mode?: string | null;
  readonly allocation_multiplier?: Numeric | null;
  readonly grid_spacing_mode?: string | null;
  readonly trailing_stop_pct?: Numeric | null;
  /**
   * `Numeric` in the record but a plain number in `GridDeployRequest`, so convert before reusing
   * it.
   */
  readonly trailing_up_levels?: Numeric | null;
  readonly trailing_down_levels?: Numeric | null;
  readonly trailing_down_sl_mode?: string | null;
  readonly trailing_down_floor_price?: Numeric | null;
  readonly neutral_split_idx?: number | null;
  readonly sl_follow_current?: Numeric | null;
}

/**
 * `Partial` makes each of these optional in an update, so one end of the range can be sent without
 * the other.
 */
interface GridRange {
  readonly range_low: DecimalText;
  readonly range_high: DecimalText;
  readonly grid_count: number;
}

/** Fields that deploying a grid bot and backtesting one have in common. */
interface GridSettings extends GridRange {
  readonly pair: string;
  readonly exchange: string;
  readonly capital: DecimalText;
  readonly tf: TimeframeCode;
  readonly direction: string;
  readonly allocation_mode: string;
  readonly allocation_multiplier: DecimalText | null;
  readonly grid_spacing_mode: string;
  readonly stop_loss_pct: DecimalText | null;
  readonly trailing_stop_pct: DecimalText | null;
  readonly entry_trigger_price: DecimalText | null;
  readonly leverage: number | null;
}

export interface GridDeployRequest extends GridSettings {
  readonly preset: string;
  readonly breaker: BreakerRequest;
  /**
   * The backtest calls its take profit `grid_take_profit_pct`, so a deploy request can't be passed
   * on as a backtest unchanged.
   */
  readonly take_profit_pct: DecimalText | null;
  readonly trailing_up_levels: number;
  readonly trailing_down_levels: number;
  readonly trailing_down_sl_mode: string | null;
  readonly trailing_down_floor_price: DecimalText | null;
}

/** Range and preset can only be changed before the bot has started. */
export interface GridUpdateRequest extends Partial<GridRange> {
  /**
   * The one required field: even an update that only moves the range has to carry the breaker
   * settings.
   */
  readonly breaker: BreakerRequest;
  readonly preset?: string;
}

export interface GridBacktestRequest extends GridSettings {
  readonly strategy_type: 'grid';
  readonly period_days: number;
  readonly grid_take_profit_pct: DecimalText | null;
  readonly max_dd_pct: DecimalText | null;
  readonly max_dd_action: string;
  readonly trailing_up_levels: number | null;
  readonly trailing_down_levels: number | null;
  readonly daily_loss_limit: DecimalText | null;
  readonly daily_loss_pct: DecimalText | null;
}

/**
 * With the price at 100, an ATR of 2 and `mult` 3, each end lies 3 × 2 = 6 from the price, so the
 * range runs from 94 to 106.
 */
export interface SuggestedRange {
  readonly low: Numeric;
  readonly high: Numeric;
  readonly atr: Numeric;
  readonly current: Numeric;
}

/** Smallest order that the exchange accepts for a pair. */
export interface GridMinSpec {
  readonly supported: boolean;
  /**
   * An order has to meet both minimums: at a price of 50, a `min_notional` of 5 takes a quantity
   * of 5 / 50 = 0.1, even if `min_qty` is 0.01. The limits can be null, so check `supported` and
   * each value before calculating.
   */
  readonly min_notional: number | null;
  readonly min_qty: number | null;
  readonly qty_step: number | null;
}

export interface GridAggregateCapital {
  readonly supported: boolean;
  readonly ratio: Fraction;
  readonly cap_fraction: Fraction | null;
}

/** Reason why the first order was not placed; null when it was. */
type Seeded = { readonly seed_error?: string | null };

interface OnExchange {
  readonly exchange: string;
}

export interface GridOperations {
  'GET /bots/presets': { answer: BotPresets };
  'GET /grid': { answer: { readonly items: readonly WireGridBot[] } };
  /** Refused when the pair is already traded by hand or by another bot. */
  'POST /grid/deploy': { answer: Unread; body: GridDeployRequest };
  'GET /grid/suggest-range': {
    answer: SuggestedRange;
    query: {
      readonly pair: string;
      readonly tf?: TimeframeCode;
      readonly exchange?: string;
      /** Distance from the price to each end of the range, in multiples of the ATR. */
      readonly mult?: number;
    };
  };
  'PATCH /grid/{id}': { answer: Unread; body: GridUpdateRequest };
  'DELETE /grid/{id}': { answer: Unread };
  'PATCH /grid/{id}/activate': { answer: Seeded };
  'PATCH /grid/{id}/pause': { answer: Unread };
  'PATCH /grid/{id}/resume': { answer: Seeded };
  'PATCH /grid/{id}/stop': { answer: Unread };
  'PATCH /grid/{id}/stop-close': { answer: { readonly status?: string } };
  'GET /grid/{id}/events': {
    answer: { readonly items: readonly BotEvent[] };
    query: { readonly events?: string; readonly limit?: number };
  };
  'GET /grid/portfolio-check': { answer: PortfolioCheck; query: OnExchange };
  'GET /grid/min-spec': { answer: GridMinSpec; query: OnExchange & { readonly pair: string } };
  'GET /grid/min-specs-bulk': { answer: Unread; query: OnExchange };
  'GET /grid/aggregate-capital': { answer: GridAggregateCapital; query: OnExchange };
}
