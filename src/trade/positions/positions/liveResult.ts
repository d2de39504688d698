import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import type { Position } from '#records/trading';
import { type Percent, signOf } from '#records/units';

export interface LiveResult {
  readonly usd: number | null;
  readonly percent: Percent | null;
}

/** The service rounds the percentage. Scaled up by more than this factor, the rounding would be visible. */
const MOST_GROWTH = 10;

/** Profit or loss of a position at the price `mark`, based on the service's last figures. */
export function liveResult(position: Position, mark: number | null): LiveResult {
  const { direction, qty, mark_price, upnl_usd, upnl_pct } = position;
  const [usdThen, percentThen] = [numberOrNull(upnl_usd), numberOrNull(upnl_pct)];
  const [size, markThen] = [numberOrNull(qty), numberOrNull(mark_price)];
  if (mark === null || mark === markThen || markThen === null || size === null || usdThen === null) {
    return { usd: usdThen, percent: percentThen };
  }
  const usd = usdThen + (mark - markThen) * size * signOf(direction);
  const canScale = Math.abs(usd) <= MOST_GROWTH * Math.abs(usdThen);
  const cents = roundDecimal(usd, 2);
  return { usd: cents, percent: percentThen && canScale ? cents && (percentThen * usd) / usdThen : null };
}
