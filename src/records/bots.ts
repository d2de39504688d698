import type { DecimalText, KeySlot, Numeric, Percent, UnixSeconds } from './units';

/** Circuit breakers of a bot, as the builders send them. */
export interface BreakerRequest {
  readonly max_dd_pct: DecimalText;
  readonly daily_loss_limit: DecimalText;
  readonly daily_loss_mode: 'usd' | 'pct';
  readonly daily_loss_pct: DecimalText | null;
  readonly capital_lock: DecimalText;
  readonly max_dd_action: string;
}

/** Why the exchange refuses a bot's orders. */
export interface ExchangeBlock {
  readonly kind: string;
  readonly leverage?: Numeric | null;
  readonly exchange?: string | null;
  readonly msg?: string | null;
  readonly msg_pendamping?: string | null;
  readonly kind_pendamping?: string | null;
}

export interface BotEvent {
  readonly event_type: string;
  readonly ts?: UnixSeconds | null;
  /** Fields depend on `event_type`; numbers may be text. */
  readonly detail?: { readonly [field: string]: unknown } | null;
}

/** Circuit breakers of a bot, as the service sends them. */
export interface WireBreaker {
  readonly max_dd_pct: Numeric;
  readonly max_dd_action?: string | null;
  readonly daily_loss_limit: Numeric;
  readonly daily_loss_mode?: string | null;
  readonly daily_loss_pct?: Numeric | null;
  readonly capital_lock: Numeric;
}

export interface WireBot extends WireBreaker {
  readonly id: string;
  readonly pair: string;
  readonly exchange: string;
  readonly preset: string;
  readonly status: string;
  readonly direction?: string | null;
  readonly leverage?: number | null;
  readonly account_slot?: KeySlot | string | null;
  readonly realized_pnl_usd: Numeric;
  readonly unrealized_pnl_usd: Numeric;
  readonly avg_entry_usd?: Numeric | null;
  readonly stop_loss_pct?: Numeric | null;
  readonly take_profit_pct?: Numeric | null;
  readonly exchange_block?: ExchangeBlock | null;
  readonly created_at: string;
}

/** How much of the balance bots may use. Missing figures are unknown. */
export interface PortfolioCheck {
  readonly supported?: boolean;
  readonly equity_usd?: Numeric | null;
  readonly allocated_active_usd?: Numeric | null;
  readonly committed_active_usd?: Numeric | null;
  readonly spent_active_usd?: Numeric | null;
  readonly cap_fraction?: Numeric | null;
  readonly max_allowed_usd?: Numeric | null;
}

/** A template of the bot builders. `Config` depends on the kind of bot. */
export interface BotPreset<Config> {
  readonly id: string;
  readonly label: string;
  readonly description: string;
  readonly config: Config;
}

export interface GridPresetConfig {
  /** Distance from the price to each end of the range: in multiples of the ATR, or else `range_pct`. */
  readonly atr_mult?: Numeric | null;
  readonly range_pct?: Percent | DecimalText | null;
  readonly preset?: string;
  readonly grid_count?: number | null;
  readonly breaker?: { readonly max_dd_pct?: Numeric | null; readonly daily_loss_pct?: Numeric | null } | null;
}

export interface DcaPresetConfig {
  readonly amount_per_buy?: Numeric | null;
  readonly interval?: string;
  readonly trend_filter_enabled?: boolean;
  readonly trend_filter_rules?: readonly string[] | null;
  readonly preset?: string;
  readonly so_enabled?: boolean;
  readonly so_count?: number | null;
  readonly so_size_usd?: Numeric | null;
  readonly price_deviation_pct?: Numeric | null;
  readonly step_scale?: Numeric | null;
  readonly volume_scale?: Numeric | null;
  readonly take_profit_pct?: Numeric | null;
  readonly stop_loss_pct?: Numeric | null;
}

export interface BotPresets {
  readonly grid: readonly BotPreset<GridPresetConfig>[];
  readonly dca: readonly BotPreset<DcaPresetConfig>[];
}

export interface BacktestJob {
  readonly job_id: string;
  readonly status: 'pending' | 'running' | 'done' | 'failed';
  /** Results by name; which names there are depends on the kind of bot. */
  readonly result?: { readonly [name: string]: unknown } | null;
  readonly error?: string | null;
}
