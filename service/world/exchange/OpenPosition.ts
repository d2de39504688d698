import BigNumber from 'bignumber.js';
import { roundDecimal } from '#base/roundDecimal';
import type { Position, TradeSource } from '#records/trading';
import { type BalanceSlot, type DecimalText, type Direction, signOf, type UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { Pair } from '#service/prices/pairs';
import { decimalText } from '#service/world/decimalText';

/** The money behind one exchange key. */
export interface Wallet {
  readonly exchange: string;
  readonly slot: BalanceSlot;
  readonly openedAt: UnixSeconds;
}

/** State of the market when a trade was decided. */
export interface TradeContext {
  readonly trend: string;
  /** Average range of the bars in the trade's timeframe. */
  readonly atr: number | null;
  /** Number of signals that confirmed the trade, if a bot counted them. */
  readonly confluence: number | null;
}

/** Background of a trade, for the journal. */
export interface TradePlan {
  readonly entryMethod: string;
  readonly setup: string | null;
  /** As a label: "15m". */
  readonly timeframe: string | null;
  /** Playbook that was given with the order. */
  readonly playbookId: string | null;
  readonly tags: readonly string[];
  readonly market?: TradeContext;
}

/** Bots with a trading plan of their own. Trades of the scanner have the source "AUTO". */
export type BotSource = 'GRID' | 'DCA';
export type PositionSource = TradeSource | BotSource;

/** A position with isolated margin, as the exchange holds it. */
export interface OpenPosition {
  readonly id: string;
  readonly pair: Pair;
  readonly wallet: Wallet;
  readonly source: PositionSource;
  /** Id of the grid or DCA bot that it belongs to. */
  readonly bot?: string;
  readonly direction: Direction;
  readonly quantity: BigNumber;
  readonly entry: BigNumber;
  readonly leverage: number;
  readonly stop: BigNumber | null;
  /** Time at which the stop was set, by an order or by hand. */
  readonly stopSince: UnixSeconds;
  /** Nearest first. Each closes an equal share. */
  readonly targets: readonly BigNumber[];
  /** Time at which the targets were decided: with their order, which may have waited since, or by hand. */
  readonly targetsSince: UnixSeconds;
  readonly openedAt: UnixSeconds;
  /** Time of its last change. */
  readonly since: UnixSeconds;
  /** Paid (negative) or received, but not booked yet. Each partial close books its share. */
  readonly fees: BigNumber;
  readonly funding: BigNumber;
  /** Plan of the orders that made the position. */
  readonly plan: TradePlan & {
    readonly targets: readonly BigNumber[];
    readonly equity: BigNumber;
    /** Planned loss per coin at the stop, averaged over all orders that made the position. Null without a stop. */
    readonly risk: BigNumber | null;
  };
  /** Targets that were reached and have closed their share. */
  readonly reached: readonly BigNumber[];
  readonly isAtBreakEven: boolean;
  /** Whether it was opened on the exchange itself, not with this service. */
  readonly isOrphan?: boolean;
}

/** A position that came from an order, placed by hand or by the scanner, and not from a grid or DCA bot. */
export interface OrderedPosition extends OpenPosition {
  readonly source: TradeSource;
}

export const isOrdered = (position: OpenPosition): position is OrderedPosition => position.bot === undefined;

/** Profit of closing at this price, before fees. */
export const profitAt = ({ direction, quantity, entry }: Deal, price: BigNumber): BigNumber =>
  price.minus(entry).times(quantity).times(signOf(direction));

type Deal = Pick<OpenPosition, 'pair' | 'direction' | 'quantity' | 'entry' | 'leverage'>;

export const marginOf = ({ entry, quantity, leverage }: Omit<Deal, 'pair' | 'direction'>): BigNumber =>
  entry.times(quantity).div(leverage);

/** Price at which margin and loss leave just the maintenance margin, a fraction of the value at that price. */
export function liquidationLevel(direction: Direction, entry: number, leverage: number, pair: Pair): number {
  const side = signOf(direction);
  const level = (entry * (leverage - side)) / (leverage * (1 - side * pair.maintenanceRate));
  return roundDecimal(level, pair.priceDecimals);
}

export const liquidationPrice = ({ direction, entry, leverage, pair }: Omit<Deal, 'quantity'>): BigNumber =>
  new BigNumber(liquidationLevel(direction, entry.toNumber(), leverage, pair));

/** Null if the price can't fall so low, as with a leverage of 1. */
export function liquidationText(deal: Omit<Deal, 'quantity'>): DecimalText | null {
  const price = liquidationPrice(deal);
  return price.gt(0) ? decimalText(price) : null;
}

/** Record of a position for its owner, valued at the mark price. */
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
    // An average can have any number of decimals.
    entry_price: decimalText(position.entry.dp(position.pair.priceDecimals + 1)),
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
