import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import type { Position } from '#records/trading';
import type { Percent } from '#records/units';

export interface LiveResult {
  readonly usd: number | null;
  readonly percent: Percent | null;
}

/** The percentage comes rounded. From a result ten times smaller it would be off where one can see it. */
const MOST_GROWTH = 10;

/** What a position has won or lost while the market stands at `mark`, from what the service last said of it. */
export function liveResult(position: Position, mark: number | null): LiveResult {
  const { direction, qty, mark_price, upnl_usd, upnl_pct } = position;
  const [usdThen, percentThen] = [numberOrNull(upnl_usd), numberOrNull(upnl_pct)];
  const [size, markThen] = [numberOrNull(qty), numberOrNull(mark_price)];
  if (mark === null || mark === markThen || markThen === null || size === null || usdThen === null) {
    return { usd: usdThen, percent: percentThen };
  }
  const usd = usdThen + (mark - markThen) * size * (direction === 'long' ? 1 : -1);
  const canScale = Math.abs(usd) <= MOST_GROWTH * Math.abs(usdThen);
  return { usd: roundDecimal(usd, 2), percent: percentThen && canScale ? (percentThen * usd) / usdThen : null };
}
