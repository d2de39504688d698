import type { Unread } from './operation';
import type { IsoTime, TimeframeCode, UnixMs, UnixSeconds } from './units';

/** A drawing on a chart. Its points depend on `type`; the service stores them unread. */
export interface StoredDrawing {
  readonly id: string;
  readonly type: string;
  readonly [field: string]: unknown;
}

/** The user's zones, trades and indicator settings for a downloaded file. Rows are written to it unchanged. */
export interface ChartExport {
  readonly exported_at: IsoTime;
  readonly zones: readonly object[];
  readonly positions: readonly object[];
  readonly closed_trades: readonly object[];
  readonly indicator_config: object;
}

/** Describes a downloaded history. Its bars stay on the device. */
export interface ReplayDatasetSummary {
  readonly key: string;
  readonly exchange: string;
  readonly symbol: string;
  readonly tf: TimeframeCode;
  readonly barCount: number;
  readonly savedAt: UnixMs;
}

/** Where a replay was left. */
export interface ReplayDraft {
  readonly cursor: number;
  readonly total: number;
  /**
   * Opening time of the bar at the cursor. `cursor` alone is not enough: the history gains new bars and drops its
   * oldest ones. Missing in older drafts.
   */
  readonly time?: UnixSeconds;
  readonly ts: UnixMs;
}

export interface ReplayState {
  readonly version: 1;
  readonly datasets: readonly ReplayDatasetSummary[];
  /** Keys are symbol and timeframe: `BTCUSDT:15`. */
  readonly drafts: { readonly [id: string]: ReplayDraft };
  /** The practice wallet, in the client's own format. */
  readonly practice: unknown;
}

export interface ChartOperations {
  'GET /chart/export': { answer: ChartExport; query: { readonly include?: string } };
  'GET /chart/drawings': {
    answer: { readonly drawings: readonly StoredDrawing[] };
    query: { readonly symbol: string };
  };
  'PUT /chart/drawings': {
    answer: Unread;
    query: { readonly symbol: string };
    body: { readonly drawings: readonly StoredDrawing[] };
  };
  'GET /replay/state': { answer: { readonly state: ReplayState | null } };
  'PUT /replay/state': { answer: Unread; body: { readonly state: ReplayState } };
}
