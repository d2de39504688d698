import { numberOrNull } from '#base/numberOrNull';
import type { WatchlistItem } from '#records/watchlist';
import { coinGradient } from './coinGradient';

/** The selected pair as screens pass it on. */
export interface PairView {
  readonly sym: string;
  readonly base: string;
  /** 0 if unknown. */
  readonly price: number;
  /** Over 24 hours in percent; 0 if unknown. */
  readonly change: number;
  readonly c1: string;
  readonly c2: string;
  readonly exchange?: string;
}

export function toPairView(item: Pick<WatchlistItem, 'symbol' | 'current_price' | 'change_24h_pct'>): PairView {
  // One broken row must not break the whole list.
  const sym = item.symbol ?? '';
  return {
    sym,
    base: sym.replace(/USDT$/, ''),
    price: numberOrNull(item.current_price) ?? 0,
    change: numberOrNull(item.change_24h_pct) ?? 0,
    ...coinGradient(sym),
  };
}

export const DEFAULT_PAIR_VIEW = toPairView({ symbol: 'BTCUSDT', current_price: null, change_24h_pct: null });
