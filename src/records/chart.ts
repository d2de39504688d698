import type { Unread } from './operation';
import type { IsoTime, TimeframeCode, UnixMs, UnixSeconds } from './units';

/** What a user drew on a chart. Its points depend on its type; the service keeps it as it is. */
export interface StoredDrawing {
  readonly id: string;
  readonly type: string;
  readonly [field: string]: unknown;
}

/** What the service knows of the user's charts, for a file of their own. Its rows are written out as they come. */
export interface ChartExport {
  readonly exported_at: IsoTime;
  readonly zones: readonly object[];
  readonly positions: readonly object[];
  readonly closed_trades: readonly object[];
  readonly indicator_config: object;
}

/** A downloaded history, without its bars: these stay on the device. */
export interface ReplayDatasetSummary {
  readonly key: string;
  readonly exchange: string;
  readonly symbol: string;
  readonly tf: TimeframeCode;
  readonly barCount: number;
  readonly savedAt: UnixMs;
}

/** Where a replay stood. */
export interface ReplayDraft {
  readonly cursor: number;
  readonly total: number;
  /** When the bar at the cursor opened: the history grows and loses its oldest bars. Older drafts lack it. */
  readonly time?: UnixSeconds;
  readonly ts: UnixMs;
}

export interface ReplayState {
  readonly version: 1;
  readonly datasets: readonly ReplayDatasetSummary[];
  /** By symbol and timeframe: `BTCUSDT:15`. */
  readonly drafts: { readonly [id: string]: ReplayDraft };
  /** The practice wallet, as the client keeps it. */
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
