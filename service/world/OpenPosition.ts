import BigNumber from 'bignumber.js';
import type { Position, TradeSource } from '#records/trading';
import type { Direction, UnixMs } from '#records/units';
import type { Pair } from '#service/prices/pairs';
import { decimalText } from './decimalText';

/** A position with a margin of its own, as the exchange keeps it. */
export interface OpenPosition {
  readonly id: string;
  readonly pair: Pair;
  readonly exchange: string;
  readonly source: TradeSource;
  readonly direction: Direction;
  readonly quantity: BigNumber;
  readonly entry: BigNumber;
  readonly leverage: number;
  readonly stop: BigNumber | null;
  readonly targets: readonly BigNumber[];
  readonly openedAt: UnixMs;
}

/** What closing at this price would earn, before fees. */
export function profitAt({ direction, quantity, entry }: OpenPosition, price: BigNumber): BigNumber {
  const rise = price.minus(entry).times(quantity);
  return direction === 'long' ? rise : rise.negated();
}

export const marginOf = ({ entry, quantity, leverage }: OpenPosition): BigNumber => entry.times(quantity).div(leverage);

/** Where margin and loss together leave just the maintenance margin, a share of the value at that price. */
export function liquidationPrice({ direction, entry, leverage, pair }: OpenPosition): BigNumber {
  const side = direction === 'long' ? 1 : -1;
  const lost = entry.times(new BigNumber(1).minus(new BigNumber(side).div(leverage)));
  return lost.div(1 - side * pair.maintenanceRate).dp(pair.priceDecimals);
}

/** The position as its owner sees it while the market stands at `mark`. */
export function positionRecord(position: OpenPosition, mark: BigNumber): Position {
  const profit = profitAt(position, mark);
  const tps = position.targets.map(decimalText);
  return {
    id: position.id,
    pair: position.pair.symbol,
    exchange: position.exchange,
    source: position.source,
    direction: position.direction,
    qty: decimalText(position.quantity),
    entry_price: decimalText(position.entry),
    mark_price: decimalText(mark),
    liq_price: decimalText(liquidationPrice(position)),
    sl_price: position.stop && decimalText(position.stop),
    tp_price: tps[0] ?? null,
    tps,
    upnl_usd: decimalText(profit),
    upnl_pct: decimalText(profit.div(marginOf(position)).times(100).dp(2)),
    created_at: new Date(position.openedAt).toISOString(),
  };
}
