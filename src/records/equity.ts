import type { BalanceSlot, DayText, DecimalText, IsoTime, Numeric, Percent, UnixSeconds } from './units';

/** Amounts by exchange, then by slot. */
type SlotAmounts = { readonly [exchange: string]: { readonly [Slot in BalanceSlot]?: Numeric } };

export interface EquitySummary {
  readonly equity_usd: Numeric;
  readonly change_24h_usd: Numeric | null;
  readonly pnl_all_time_pct: Percent | DecimalText | null;
  readonly closed_trades_count: number | null;
  readonly per_exchange: { readonly [exchange: string]: Numeric };
  readonly per_exchange_slot: SlotAmounts;
  /** Balance that is not used as margin, also not of resting orders. */
  readonly per_exchange_slot_available: SlotAmounts;
  /** Balance that new orders can use: what is available, less what is held back for bots or as a reserve. */
  readonly per_exchange_slot_free: SlotAmounts;
}

export interface EquityHistory {
  /** Oldest first, at even intervals from `window_start` to `window_end`. */
  readonly points: readonly Numeric[];
  readonly window_start: IsoTime;
  readonly window_end: IsoTime;
  /** Time of the oldest snapshot, which may be later than `window_start`. */
  readonly data_from: IsoTime | null;
  /** Deposits minus withdrawals within the window. */
  readonly net_flow_usd: Numeric | null;
}

export interface UpnlHistory {
  readonly points: readonly { readonly t: UnixSeconds; readonly v: Numeric }[];
}

export interface EquityHistoryQuery {
  readonly period: string;
  readonly date?: DayText;
  readonly tz_offset_min?: number;
  readonly adjust_flow?: true;
}

export interface EquityOperations {
  'GET /profile/equity-summary': { answer: EquitySummary };
  'GET /profile/equity-history': { answer: EquityHistory; query: EquityHistoryQuery };
  'GET /profile/upnl-history': { answer: UpnlHistory };
  'GET /pnl/today': { answer: { readonly realized_usd: DecimalText } };
}
