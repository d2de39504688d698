/*
 * Gives the compiler the contract between the client and the service for DCA bots, real and paper,
 * and for backtests; nothing here exists at run time, so no answer is checked against it. Shared
 * settings are declared once in `DcaSettings` and flow from there into the deploy, update and
 * backtest requests, while the bots that come back have looser records of their own. A required
 * setting added there has to be supplied wherever one of these requests is built. `DcaOperations`
 * ties the shapes to the service's paths.
 */
import type { BacktestJob, BotEvent, BreakerRequest, PortfolioCheck, WireBot } from './bots';
import type { GridBacktestRequest } from './gridBots';
import type { Empty, Unread } from './operation';
import type { DecimalText, Direction, IsoTime, Numeric } from './units';

/** One averaging order of a DCA bot. */
export interface LadderStep {
  readonly so_index: number;
  readonly trigger_price: Numeric;
  readonly margin_usd: Numeric;
  readonly placed: boolean;
}

/** Averaging orders: number, size and distance of the further buys while the price moves against the deal. */
interface WireLadder {
  /**
   * Each field can be missing as well as null, so test for both, as `??` does; `=== null` alone
   * lets undefined through.
   */
  readonly so_enabled?: boolean | null;
  readonly so_count?: number | null;
  readonly so_size_usd?: Numeric | null;
  readonly price_deviation_pct?: Numeric | null;
  readonly step_scale?: Numeric | null;
  readonly volume_scale?: Numeric | null;
  readonly so_ladder_live?: readonly LadderStep[] | null;
}

/** Settings of a DCA bot's entry filters, by filter id. */
export interface SignalFilterParams {
  /**
   * The undefined in the type makes readers allow for a filter without settings:
   * `params[id]?.[name]` yields undefined there, while `params[id][name]` would throw.
   */
  readonly [filter: string]: { readonly [name: string]: number | string | null | undefined } | undefined;
}

export interface WireDcaBot extends WireBot, WireLadder {
  readonly interval: string;
  readonly interval_hours?: number | null;
  readonly interval_minutes?: number | null;
  readonly builder_kind?: string | null;
  readonly schedule_mode?: string | null;
  readonly first_buy_mode?: string | null;
  readonly buy_time_utc?: string | null;
  readonly custom_cron?: string | null;
  readonly signal_filters?: readonly string[] | null;
  readonly signal_filter_params?: SignalFilterParams | null;
  readonly signal_filter_tf?: string | null;
  readonly combine_logic?: string | null;
  readonly buy_size_mode?: string | null;
  readonly dynamic_multiplier?: Numeric | null;
  readonly exit_mode?: string | null;
  readonly exit_value?: Numeric | null;
  readonly cycle_mode?: boolean | null;
  /**
   * Null or missing is possible here but not in a request, so code that fills a request from a bot
   * has to settle on a number first; the same goes for `cycle_mode`, which has to become true or
   * false.
   */
  readonly max_deal_hours?: number | null;
  readonly so_dev_initial_mode?: string | null;
  readonly so_dev_step_mode?: string | null;
  readonly so_atr_initial_mult?: Numeric | null;
  readonly so_atr_step_mult?: Numeric | null;
  readonly so_atr_tf?: string | null;
  readonly amount_per_buy: Numeric;
  readonly trend_filter_enabled: boolean;
  readonly trend_filter_rules: readonly string[];
  readonly buys_count: number;
  readonly holdings?: Numeric | null;
  readonly invested_usd?: Numeric | null;
  readonly leverage_active?: Numeric | null;
  readonly next_buy_at: IsoTime | null;
  readonly deal_start_at?: IsoTime | null;
  readonly idle_since_at?: IsoTime | null;
}

/** Fields that every request about a DCA bot contains, backtests included. */
interface DcaSettings {
  /**
   * Amounts go out as decimal text, which keeps a value such as 0.1 exact; a JavaScript number
   * can't, as 0.1 + 0.2 giving 0.30000000000000004 shows.
   */
  readonly amount_per_buy: DecimalText;
  readonly interval: string;
  readonly schedule_mode: string;
  /**
   * Null, not undefined, stands for no value: JSON keeps a null field and drops an undefined one.
   */
  readonly interval_hours: number | null;
  readonly interval_minutes: number | null;
  readonly combine_logic: string;
  /**
   * A bot can come back with null in this field, but a request can't contain it: leave the field
   * out instead.
   */
  readonly signal_filter_tf?: string;
  readonly signal_filter_params: SignalFilterParams;
  readonly buy_size_mode: string;
  readonly dynamic_multiplier: DecimalText | null;
  readonly exit_mode: string;
  readonly exit_value: DecimalText | null;
  readonly leverage: number | null;
  readonly so_enabled: boolean;
  readonly so_count: number | null;
  readonly so_size_usd: DecimalText | null;
  readonly price_deviation_pct: DecimalText | null;
  readonly step_scale: DecimalText | null;
  readonly volume_scale: DecimalText | null;
  readonly so_dev_initial_mode?: string;
  readonly so_dev_step_mode?: string;
  readonly so_atr_initial_mult?: DecimalText | null;
  readonly so_atr_step_mult?: DecimalText | null;
  readonly so_atr_tf?: string | null;
  readonly take_profit_pct: DecimalText | null;
  readonly cycle_mode: boolean;
  readonly max_deal_hours: number;
}

/**
 * What a bot is tied to from the start: an update doesn't include these fields, so it can't ask
 * for another pair, exchange or direction.
 */
interface Named {
  readonly pair: string;
  readonly exchange: string;
  readonly direction: Direction;
}

/**
 * Settings that deploying and updating share; a backtest has none of these fields and states loss
 * limits in fields of its own.
 */
interface DcaBotSettings extends DcaSettings {
  readonly preset: string;
  readonly trend_filter_enabled: boolean;
  readonly trend_filter_rules: readonly string[];
  readonly breaker: BreakerRequest;
  readonly stop_loss_pct: DecimalText | null;
}

/**
 * The same body deploys a real bot and a paper one; the path decides which, `/dca/deploy` or
 * `/dca-paper/deploy`.
 */
export interface DcaDeployRequest extends DcaBotSettings, Named {
  readonly builder_kind: 'pro' | 'lite';
  readonly custom_cron: null;
  readonly signal_filters: readonly string[];
  readonly buy_time_utc: string | null;
  readonly first_buy_mode: string;
  /** Only for paper bots. */
  readonly paper_start_equity?: number;
}

export interface DcaUpdateRequest extends DcaBotSettings {
  /**
   * Missing and empty differ: `[]` sends an empty list, while a missing field sends nothing at
   * all.
   */
  readonly signal_filters?: readonly string[];
  readonly buy_time_utc?: string;
  /**
   * `buy_time_utc` can't be null in an update, so dropping the time takes this flag of its own.
   */
  readonly clear_buy_time?: boolean;
  /**
   * Required, unlike `clear_buy_time`, so each update has to state it even when the stop loss
   * stays as it is.
   */
  readonly clear_stop_loss: boolean;
}

export interface DcaBacktestRequest extends DcaSettings, Named {
  /**
   * This literal tells the two members of the body of `POST /backtest/run` apart: after a check
   * for 'dca' the compiler knows that the rest is a DCA request.
   */
  readonly strategy_type: 'dca';
  readonly period_days: number;
  readonly signal_filters: readonly string[];
  readonly buy_time_utc: string | null;
  readonly first_buy_mode: string;
  readonly so_stop_loss_pct: DecimalText | null;
  readonly capital_lock: DecimalText;
  readonly max_dd_pct: DecimalText;
  readonly max_dd_action: string;
  readonly daily_loss_limit: DecimalText;
  readonly daily_loss_pct: DecimalText | null;
}

export interface DcaFill {
  readonly ts: IsoTime;
  readonly price: number;
  readonly qty: number;
  readonly usd_spent: number;
}

export interface DcaActivity {
  readonly buys: number;
  /** True when there may be more buys than `buys`. */
  readonly approx: boolean;
}

export interface DcaGroupCount {
  readonly total: number;
  readonly per_exchange: { readonly [exchange: string]: number };
}

/**
 * One answer covers many bots, so the call can succeed although some of them failed; look into the
 * lists before reporting success.
 */
export interface DcaGroupResult {
  readonly acted: readonly unknown[];
  readonly skipped: readonly unknown[];
  readonly failed: readonly { readonly bot_id: string }[];
  readonly column_failed: readonly { readonly bot_id: string }[];
}

/** A DCA bot that trades with virtual money. */
export interface PaperDcaBot extends WireLadder {
  /**
   * Close to `WireDcaBot` but not interchangeable: the start of a deal is `deal_start_ts` here and
   * `deal_start_at` there, so code for both needs a mapping.
   */
  readonly id: string;
  readonly pair: string;
  readonly exchange: string;
  readonly preset: string | null;
  readonly status: string;
  readonly direction: string | null;
  readonly leverage: number | null;
  readonly total_qty: Numeric | null;
  readonly invested_usd: Numeric | null;
  readonly buys_count: number;
  readonly buy_size_usd: Numeric | null;
  readonly avg_entry: Numeric | null;
  readonly deal_start_ts: IsoTime | null;
  readonly unrealized_pnl: Numeric | null;
  readonly realized_pnl: Numeric | null;
  readonly next_buy_at: IsoTime | null;
  readonly take_profit_pct: Numeric | null;
  readonly schedule_mode: string | null;
  readonly interval_hours: number | null;
  readonly interval_minutes: number | null;
  readonly cycle_mode?: boolean | null;
  readonly filter_on: boolean;
  readonly start_equity: Numeric | null;
  readonly funding_paid: Numeric | null;
}

export interface PaperHistoryItem {
  readonly bot_id: string;
  readonly pair: string;
  readonly exchange: string;
  readonly leverage: number | null;
  readonly direction: string | null;
  readonly status: string;
  /** "aktif" while the bot exists, "dihapus" once it is deleted. */
  readonly sumber: 'aktif' | 'dihapus';
  readonly punya_posisi: boolean;
  readonly realized_net: number | null;
  readonly start_equity: number | null;
  readonly beli: number;
  readonly created_at: IsoTime;
  readonly ended_at: IsoTime | null;
  readonly fee_paid: number | null;
  readonly funding_paid: number | null;
  readonly unrealized_saat_hapus: number | null;
  readonly take_profit_pct: number | null;
  readonly buy_size_usd: number | null;
  /** The bot's settings; numbers may be text. */
  readonly setelan: { readonly [name: string]: unknown } | null;
}

/**
 * A successful call can still bring an error text, so callers have to check this field and not
 * only the status of the answer.
 */
type Seeded = { readonly seed_error?: string | null };
type Group = { readonly direction: Direction; readonly exchange: string | null };

/**
 * Each key is a method and a path, with the placeholders in braces to be filled in; `body` and
 * `query` say what the call sends and `answer` what it returns. The backtest operations at the end
 * serve grid bots too.
 */
export interface DcaOperations {
  'GET /dca': { answer: { readonly items: readonly WireDcaBot[] } };
  'GET /dca/activity-summary': {
    answer: { readonly week: DcaActivity; readonly month: DcaActivity };
    query: { readonly tz_offset_min: number };
  };
  'POST /dca/deploy': { answer: Unread; body: DcaDeployRequest };
  'PATCH /dca/{id}': { answer: { readonly leverage_applies_next_deal?: boolean }; body: DcaUpdateRequest };
  'DELETE /dca/{id}': { answer: Unread };
  'PATCH /dca/{id}/activate': { answer: Seeded };
  'PATCH /dca/{id}/pause': { answer: Unread };
  'PATCH /dca/{id}/resume': { answer: Seeded };
  'PATCH /dca/{id}/stop': { answer: Unread };
  'PATCH /dca/{id}/stop-close': { answer: Unread };
  'POST /dca/{id}/manual-buy': { answer: { readonly executed: boolean } };
  'GET /dca/{id}/events': {
    answer: { readonly items: readonly BotEvent[] };
    query: { readonly events?: string; readonly limit?: number };
  };
  /** Oldest first. */
  'GET /dca/{id}/fills': { answer: { readonly items: readonly DcaFill[] } };
  'GET /dca/group/count': {
    answer: DcaGroupCount;
    query: { readonly direction: Direction; readonly for_action: 'pause' | 'resume' };
  };
  'POST /dca/group/pause': { answer: DcaGroupResult; body: Group };
  'POST /dca/group/resume': { answer: DcaGroupResult; body: Group };
  'GET /dca/portfolio-check': { answer: PortfolioCheck; query: { readonly exchange: string } };
  'GET /dca/min-buy': {
    answer: { readonly min_buy_usd: Numeric };
    query: { readonly pair: string; readonly exchange: string; readonly leverage?: number };
  };

  'GET /dca-paper': { answer: { readonly items: readonly PaperDcaBot[]; readonly engine_active: boolean } };
  'POST /dca-paper/deploy': { answer: Unread; body: DcaDeployRequest };
  'PATCH /dca-paper/{id}/pause': { answer: Empty };
  'PATCH /dca-paper/{id}/resume': { answer: Empty };
  'PATCH /dca-paper/{id}/stop': { answer: Empty };
  'DELETE /dca-paper/{id}': { answer: Empty };
  'GET /dca-paper/history': { answer: { readonly items?: readonly PaperHistoryItem[] } };

  'POST /backtest/run': { answer: BacktestJob; body: GridBacktestRequest | DcaBacktestRequest };
  'GET /backtest/{id}': { answer: BacktestJob };
}
