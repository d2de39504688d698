import type { Candle } from '#records/market';
import type { TimeframeCode, UnixMs } from '#records/units';

/** A downloaded history, as it is kept on the device. */
export interface ReplayDataset {
  readonly key: string;
  readonly exchange: string;
  readonly symbol: string;
  readonly tf: TimeframeCode;
  /** Oldest first, each time once. */
  readonly bars: readonly Candle[];
  readonly savedAt: UnixMs;
}

export const replayDatasetKey = (symbol: string, tf: TimeframeCode) => `${symbol.toUpperCase()}:${tf}`;
