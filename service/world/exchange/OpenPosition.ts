import BigNumber from 'bignumber.js';
import { roundDecimal } from '#base/roundDecimal';
import type { Position, TradeSource } from '#records/trading';
import type { BalanceSlot, DecimalText, Direction, UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { Pair } from '#service/prices/pairs';
import { decimalText } from '#service/world/decimalText';

/** The money behind one exchange key. */
export interface Wallet {
  readonly exchange: string;
  readonly slot: BalanceSlot;
  readonly openedAt: UnixSeconds;
}

/** What the market looked like to whoever decided a trade. */
export interface TradeContext {
  readonly trend: string;
  /** How far the price moved in the bars of the trade's timeframe. */
  readonly atr: number | null;
  /** How many signs spoke for it, when a bot counted them. */
  readonly confluence: number | null;
}

/** Why a trade was made, as the journal keeps it. */
export interface TradePlan {
  readonly entryMethod: string;
  readonly setup: string | null;
  /** As it is labelled: "15m". */
  readonly timeframe: string | null;
  /** As the order named it. */
  readonly playbookId: string | null;
  readonly tags: readonly string[];
  readonly market?: TradeContext;
}

/** Bots that trade by their own plan. "AUTO" are those that trade what the scanner finds. */
export type BotSource = 'GRID' | 'DCA';
export type PositionSource = TradeSource | BotSource;

/** A position with a margin of its own, as the exchange keeps it. */
export interface OpenPosition {
  readonly id: string;
  readonly pair: Pair;
  readonly wallet: Wallet;
  readonly source: PositionSource;
  /** The grid or DCA bot that it belongs to. */
  readonly bot?: string;
  readonly direction: Direction;
  readonly quantity: BigNumber;
  readonly entry: BigNumber;
  readonly leverage: number;
  readonly stop: BigNumber | null;
  /** Nearest first. Each closes an equal share. */
  readonly targets: readonly BigNumber[];
  readonly openedAt: UnixSeconds;
  /** Since when it is as it is now. */
  readonly since: UnixSeconds;
  /** Paid (below 0) or received, but not booked yet: each share that is closed takes its part along. */
  readonly fees: BigNumber;
  readonly funding: BigNumber;
  /** How it was meant when it was opened. */
  readonly plan: TradePlan & {
    readonly targets: readonly BigNumber[];
    readonly equity: BigNumber;
    /** What each coin was to lose at the stop, over all orders that made the position; null without a stop. */
    readonly risk: BigNumber | null;
  };
  /** The targets that have closed their share already. */
  readonly reached: readonly BigNumber[];
  readonly isAtBreakEven: boolean;
  /** Nobody here opened it: the exchange just has it. */
  readonly isOrphan?: boolean;
}

/** One that came of an order, by hand or by the scanner. Grid and DCA bots keep theirs to themselves. */
export interface OrderedPosition extends OpenPosition {
  readonly source: TradeSource;
}

export const isOrdered = (position: OpenPosition): position is OrderedPosition => position.bot === undefined;

/** 1 when it earns from a rise, -1 when from a fall. */
export const sideOf = (direction: Direction): 1 | -1 => (direction === 'long' ? 1 : -1);

/** What closing at this price would earn, before fees. */
export const profitAt = ({ direction, quantity, entry }: Deal, price: BigNumber): BigNumber =>
  price.minus(entry).times(quantity).times(sideOf(direction));

type Deal = Pick<OpenPosition, 'pair' | 'direction' | 'quantity' | 'entry' | 'leverage'>;

export const marginOf = ({ entry, quantity, leverage }: Omit<Deal, 'pair' | 'direction'>): BigNumber =>
  entry.times(quantity).div(leverage);

/** Where margin and loss together leave just the maintenance margin, a share of the value at that price. */
export function liquidationLevel(direction: Direction, entry: number, leverage: number, pair: Pair): number {
  const side = sideOf(direction);
  const level = (entry * (leverage - side)) / (leverage * (1 - side * pair.maintenanceRate));
  return roundDecimal(level, pair.priceDecimals);
}

export const liquidationPrice = ({ direction, entry, leverage, pair }: Omit<Deal, 'quantity'>): BigNumber =>
  new BigNumber(liquidationLevel(direction, entry.toNumber(), leverage, pair));

/** Null where the price can't fall so low, as without borrowed money. */
export function liquidationText(deal: Omit<Deal, 'quantity'>): DecimalText | null {
  const price = liquidationPrice(deal);
  return price.gt(0) ? decimalText(price) : null;
}

/** The position as its owner sees it while the market stands at `mark`. */
export function positionRecord(position: OrderedPosition, mark: BigNumber): Position {
  const profit = profitAt(position, mark);
  const tps = position.targets.map(decimalText);
  return {
    id: position.id,
    pair: position.pair.symbol,
    exchange: position.wallet.exchange,
    source: position.source,
    direction: position.direction,
    qty: decimalText(position.quantity),
    entry_price: decimalText(position.entry),
    mark_price: decimalText(mark),
    liq_price: liquidationText(position),
    sl_price: position.stop && decimalText(position.stop),
    tp_price: tps[0] ?? null,
    tps,
    upnl_usd: decimalText(profit),
    upnl_pct: decimalText(profit.div(marginOf(position)).times(100).dp(2)),
    created_at: isoTime(position.openedAt),
    ...(position.isOrphan && { orphan: true }),
  };
}
