import type { DecimalText, Direction, IsoTime } from './units';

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
  readonly pasang_gagal_cap?: number;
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

export interface TradingOperations {
  'GET /positions': {
    answer: readonly Position[];
    query: { readonly exchange?: string; readonly source?: string };
  };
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
  'DELETE /orders/{id}': {
    answer: { readonly id: string; readonly status: string };
    query: { readonly symbol: string; readonly exchange?: string };
  };
}
