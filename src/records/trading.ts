import type { Unread } from './operation';
import type { DecimalText, Direction, IsoTime, Numeric } from './units';

/** Whether a position or an order was opened automatically or by the user. */
export type TradeSource = 'AUTO' | 'MANUAL';

export interface Position {
  readonly id: string;
  readonly pair: string;
  readonly exchange: string;
  readonly source: TradeSource;
  readonly direction: Direction;
  readonly qty: DecimalText;
  readonly entry_price: DecimalText;
  readonly mark_price: DecimalText;
  readonly liq_price: DecimalText | null;
  readonly sl_price: DecimalText | null;
  readonly tp_price: DecimalText | null;
  /** All take profits. When empty, `tp_price` is the only one. */
  readonly tps: readonly DecimalText[];
  readonly upnl_usd: DecimalText;
  readonly upnl_pct: DecimalText;
  readonly created_at: IsoTime;
  /** True if the service knows no order for the position: it was opened elsewhere, or only a moment ago. */
  readonly orphan?: boolean;
}

export interface Order {
  readonly id: string;
  readonly pair: string;
  readonly exchange: string;
  readonly type: 'market' | 'limit' | 'trigger';
  readonly direction: Direction;
  readonly source: TradeSource;
  readonly qty: DecimalText;
  readonly price: DecimalText | null;
  readonly sl: DecimalText | null;
  readonly tp1: DecimalText | null;
  readonly tp2: DecimalText | null;
  readonly tp3: DecimalText | null;
  /** All take profits. When empty, those of `tp1` to `tp3` that are set count. */
  readonly tps: readonly DecimalText[];
  /** "pending" while the order rests; the other values are the service's. */
  readonly status: string;
  readonly fill_qty: DecimalText | null;
  readonly avg_fill_price: DecimalText | null;
  readonly created_at: IsoTime;
  readonly expires_at: IsoTime | null;
  readonly exchange_resting?: boolean;
  readonly bot_managed?: boolean;
  /**
   * Failed attempts to place the order. `cap` is their limit, `sebab` the reason, `kutipan` the exchange's own words.
   */
  readonly pasang_gagal_n?: number;
  /** Null for no limit. */
  readonly pasang_gagal_cap?: number | null;
  readonly pasang_gagal_sebab?: string;
  readonly pasang_gagal_kutipan?: string;
  readonly rejected?: boolean;
  readonly reject_sebab?: string;
  readonly reject_kutipan?: string;
}

export interface OrdersPage {
  readonly data: readonly Order[];
  /** Id to continue from; null when there are no older orders. */
  readonly cursor_next: string | null;
}

/** An order as it stands in the order form; also the body of a preview. */
export interface OrderDraft {
  readonly pair: string;
  readonly exchange: string;
  readonly source: 'MANUAL';
  readonly direction: Direction;
  readonly type: 'market' | 'limit';
  readonly qty: DecimalText;
  /** Null for market orders. */
  readonly price: DecimalText | null;
  readonly leverage: number;
  /** True when `qty` was calculated from the risk per trade. */
  readonly risk_auto_mode?: boolean;
  readonly sl_price: DecimalText | null;
  readonly tp_price: DecimalText | null;
}

export interface OrderRequest extends OrderDraft {
  /**
   * New for each order that the user places. The service places an order with the same id only once, so a repeated
   * request is safe.
   */
  readonly client_order_id?: string;
  readonly playbook_id?: string;
  /** Timeframe of the chart beside the panel, as labelled there: "15m". */
  readonly tf?: string;
  readonly slippage_pct?: Numeric;
  readonly expire_hours?: number;
}

/** The service's estimates for an order. */
export interface OrderPreview {
  readonly min_rr?: Numeric | null;
  readonly max_leverage?: number | null;
  readonly safe_max_leverage?: number | null;
  readonly estimated_liq_price?: Numeric | null;
  readonly liq_basis?: 'balance-aware' | 'unavailable' | 'isolated' | null;
  readonly risk_usdt?: Numeric | null;
  readonly fees_estimate?: Numeric | null;
  readonly risk_usdt_net?: Numeric | null;
  readonly current_rr_net?: Numeric | null;
  readonly break_even_price?: Numeric | null;
  readonly qty_rounded?: Numeric | null;
  readonly below_min?: boolean;
  readonly min_notional?: Numeric | null;
  readonly min_qty?: Numeric | null;
}

/** Null leaves the present value. */
export interface SlTpPatch {
  readonly sl_price: DecimalText | null;
  readonly tp_price: DecimalText | null;
  readonly tp_prices: readonly DecimalText[] | null;
}

export interface ComputeSlRequest {
  readonly pair: string;
  readonly exchange: string;
  readonly direction: Direction;
  readonly entry_price: DecimalText;
  readonly atr_multiplier: DecimalText;
}

/** A limit order that was given up after too many failed attempts to place it. */
export type RejectedLimit = Pick<
  Order,
  'id' | 'pair' | 'exchange' | 'pasang_gagal_n' | 'pasang_gagal_sebab' | 'pasang_gagal_kutipan'
>;

export interface TradingOperations {
  'GET /positions': {
    answer: readonly Position[];
    query: { readonly exchange?: string; readonly source?: string };
  };
  /**
   * Refused with the plain code ZERO_POSITION, instead of an `ErrorEnvelope`, when the exchange no longer has the
   * position.
   */
  'POST /positions/{id}/close': { answer: Unread };
  'POST /positions/{id}/close-partial': { answer: Unread; body: { readonly qty: DecimalText } };
  'POST /positions/{id}/move-be': { answer: Unread };
  'PATCH /positions/{id}/sl-tp': { answer: Unread; body: SlTpPatch };
  'GET /orders': {
    answer: OrdersPage;
    query: {
      readonly status?: string;
      readonly exchange?: string;
      readonly pair?: string;
      readonly cursor?: string;
      readonly limit: number;
    };
  };
  'GET /orders/rejected-limits': {
    answer: { readonly data: readonly RejectedLimit[] };
    query: { readonly hours: number };
  };
  'DELETE /orders/{id}': {
    answer: { readonly id: string; readonly status: string };
    query: { readonly symbol: string; readonly exchange?: string };
  };
  'POST /trade/place': { answer: { readonly catatan_slot?: string }; body: OrderRequest };
  'POST /trade/preview': { answer: OrderPreview; body: OrderDraft };
  'POST /trade/compute-sl': {
    answer: { readonly atr: Numeric; readonly suggested_sl: Numeric };
    body: ComputeSlRequest;
  };
}
