import { numberOrNull } from '#base/numberOrNull';
import type { Ticker } from '#records/market';
import type { Direction, Percent } from '#records/units';

/** Funding that a position of this size gets at the next settlement; negative if it has to pay. */
export function fundingEstimate(
  ticker: Ticker | undefined,
  direction: Direction,
  qty: number,
  entry: number,
): number | null {
  const rate = numberOrNull(ticker?.funding_rate);
  if (rate === null || !(qty > 0) || !(entry > 0)) return null;
  return ((direction === 'long' ? -rate : rate) / 100) * qty * entry;
}

/** Difference between bid and ask, in percent of the price between them. */
export function spreadPct(ticker: Ticker | undefined): Percent | null {
  const bid = numberOrNull(ticker?.bid_price) ?? 0;
  const ask = numberOrNull(ticker?.ask_price) ?? 0;
  return bid > 0 && ask >= bid ? ((ask - bid) / ((bid + ask) / 2)) * 100 : null;
}
