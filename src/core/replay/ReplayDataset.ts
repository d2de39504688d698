import type { Candle } from '#records/market';
import type { TimeframeCode, UnixMs } from '#records/units';

/** A downloaded price history, as it is stored on the device. */
export interface ReplayDataset {
  readonly key: string;
  readonly exchange: string;
  readonly symbol: string;
  readonly tf: TimeframeCode;
  /** Oldest first, one for each time. */
  readonly bars: readonly Candle[];
  readonly savedAt: UnixMs;
}

export const replayDatasetKey = (symbol: string, tf: TimeframeCode) => `${symbol.toUpperCase()}:${tf}`;
