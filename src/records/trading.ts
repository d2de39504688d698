import type { Unread } from './operation';
import type { DecimalText, Direction, IsoTime, Numeric } from './units';

/** Who opened a position or placed an order. */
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
  /** Every take profit; when empty, `tp_price` alone counts. */
  readonly tps: readonly DecimalText[];
  readonly upnl_usd: DecimalText;
  readonly upnl_pct: DecimalText;
  readonly created_at: IsoTime;
  /** The exchange has it, but nobody here opened it. */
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
  /** Every take profit; when empty, the filled ones of `tp1` to `tp3` count. */
  readonly tps: readonly DecimalText[];
  /** "pending" while it rests; the service has further words for the rest of its life. */
  readonly status: string;
  readonly fill_qty: DecimalText | null;
  readonly avg_fill_price: DecimalText | null;
  readonly created_at: IsoTime;
  readonly expires_at: IsoTime | null;
  readonly exchange_resting?: boolean;
  readonly bot_managed?: boolean;
  /** Failed tries to place it: how many of how many, why, and the exchange's own words. */
  readonly pasang_gagal_n?: number;
  /** Null when it is tried without end. */
  readonly pasang_gagal_cap?: number | null;
  readonly pasang_gagal_sebab?: string;
  readonly pasang_gagal_kutipan?: string;
  readonly rejected?: boolean;
  readonly reject_sebab?: string;
  readonly reject_kutipan?: string;
}

export interface OrdersPage {
  readonly data: readonly Order[];
  /** Where the older orders begin, when there are any. */
  readonly cursor_next: string | null;
}

/** What the order panel sends: an order as it stands in the form. */
export interface OrderDraft {
  readonly pair: string;
  readonly exchange: string;
  readonly source: 'MANUAL';
  readonly direction: Direction;
  readonly type: 'market' | 'limit';
  readonly qty: DecimalText;
  /** For a limit order. */
  readonly price: DecimalText | null;
  readonly leverage: number;
  /** The quantity was worked out from the risk. */
  readonly risk_auto_mode?: boolean;
  readonly sl_price: DecimalText | null;
  readonly tp_price: DecimalText | null;
}

export interface OrderRequest extends OrderDraft {
  /** One for each attempt: the service places an order once, however often it is sent. */
  readonly client_order_id?: string;
  readonly playbook_id?: string;
  /** The chart beside the panel, as it is labelled there: "15m". */
  readonly tf?: string;
  readonly slippage_pct?: Numeric;
  readonly expire_hours?: number;
}

/** What would come of an order, by the service's reckoning. */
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

/** Each null leaves what stands. */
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

/** A limit order that was given up after too many failed tries to place it. */
export type RejectedLimit = Pick<
  Order,
  'id' | 'pair' | 'exchange' | 'pasang_gagal_n' | 'pasang_gagal_sebab' | 'pasang_gagal_kutipan'
>;

export interface TradingOperations {
  'GET /positions': {
    answer: readonly Position[];
    query: { readonly exchange?: string; readonly source?: string };
  };
  /** Refused with the bare code ZERO_POSITION when the exchange no longer has it. */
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
