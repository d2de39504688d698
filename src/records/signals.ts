/*
 * Describes the requests and answers for reading a signal from text, previewing it, sending it and
 * executing a pending one. The body for sending extends the body for previewing, so a field added
 * to the preview is accepted in both requests. `SignalOperations` ties each endpoint to its answer
 * and, where it takes one, its body.
 */
import type { Numeric, Percent, SignalTimeframe, TradeSide } from './units';

/** Fields that previewing and sending a signal have in common. */
export interface SignalPreviewRequest {
  readonly mode: 'one-shot' | 'pending';
  readonly symbol: string;
  readonly direction: TradeSide;
  readonly entry: number;
  readonly sl: number;
  readonly tps: readonly number[];
  readonly band_mode?: 'limit_zone' | 'symmetric';
  readonly zone_low_override?: number;
  readonly zone_high_override?: number;
  readonly tolerance_pct?: Percent;
}

export interface ManualSignalRequest extends SignalPreviewRequest {
  readonly leverage: number;
  readonly tf?: SignalTimeframe;
  readonly wick_filter?: boolean;
  readonly split_entries?: readonly number[];
  readonly expire_hours?: number;
}

export interface ManualSignalResult {
  readonly mode: 'one-shot' | 'pending';
  /** True when this signal was sent before and nothing new was placed: the first answer is repeated. */
  readonly idempotent_replay?: boolean;
  readonly result?: {
    readonly errors?: readonly string[];
    /**
     * Replacements can be listed here, on the single `legs`, or in both, so code that looks for
     * them has to read both places.
     */
    readonly replaced?: readonly unknown[];
    readonly legs?: readonly { readonly replaced?: readonly unknown[] }[];
  };
}

/** A signal that the service has read from pasted text. */
export interface ParsedSignal {
  /**
   * Each single value may be null and the lists may be empty, so rule these out before filling a
   * `SignalPreviewRequest`, which needs symbol, direction, entry and sl.
   */
  readonly symbol: string | null;
  readonly direction: TradeSide | null;
  readonly entry: number | null;
  readonly entries: readonly number[];
  readonly sl: number | null;
  readonly tps: readonly number[];
}

export interface SignalPreview {
  readonly ok: boolean;
  /**
   * The type doesn't tie `ok` to the other fields: `error`, `preview` and `band` each have to be
   * checked before use.
   */
  readonly error?: string | null;
  readonly preview?: {
    readonly rr_tp1?: Numeric | null;
    readonly qty?: Numeric | null;
    readonly risk_usdt?: Numeric | null;
    readonly current_price?: Numeric | null;
    readonly slippage_pct?: Numeric | null;
    readonly tp_mode?: string | null;
    readonly tp_count?: number | null;
  } | null;
  readonly band?: { readonly zone_low: Numeric; readonly zone_high: Numeric } | null;
}

export interface SignalOperations {
  'POST /signal/manual': { answer: ManualSignalResult; body: ManualSignalRequest };
  'POST /signal/parse': {
    answer: { readonly ok: boolean; readonly parsed: ParsedSignal | null };
    body: { readonly text: string };
  };
  'POST /signal/preview': { answer: SignalPreview; body: SignalPreviewRequest };
  'POST /signal/pending/{id}/execute': { answer: { readonly result?: { readonly symbol?: string } } };
}
