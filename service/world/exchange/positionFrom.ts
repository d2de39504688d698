import BigNumber from 'bignumber.js';
import type { UnixSeconds } from '#records/units';
import type { OpenPosition } from './OpenPosition';
import type { PlacedOrder } from './PlacedOrder';
import { worstLevel } from './positionExit';

/** Details of how an order was filled. */
interface Fill {
  /** Id of the position that it opens. */
  readonly id: string;
  readonly price: BigNumber;
  readonly feeRate: number;
  readonly at: UnixSeconds;
  /** Equity of the wallet at that time. */
  readonly equity: BigNumber;
}

/** Values that a position takes over from its order. */
type Opening = Pick<
  OpenPosition,
  'pair' | 'wallet' | 'source' | 'bot' | 'direction' | 'quantity' | 'leverage' | 'stop' | 'targets' | 'targetsSince'
> &
  Pick<PlacedOrder, 'plan'>;

const feeOf = ({ quantity }: Opening, { price, feeRate }: Pick<Fill, 'price' | 'feeRate'>) =>
  price.times(quantity).times(-feeRate);

const riskOf = ({ stop }: Opening, { price }: Fill) => stop && price.minus(stop).abs();

/** The position that an order opens. */
export function positionFrom(order: Opening, fill: Fill): OpenPosition {
  const { pair, wallet, source, bot, direction, quantity, leverage, stop, targets, targetsSince, plan } = order;
  return {
    id: fill.id,
    pair,
    wallet,
    source,
    ...(bot && { bot }),
    direction,
    quantity,
    entry: fill.price,
    leverage,
    stop,
    stopSince: fill.at,
    targets,
    targetsSince,
    openedAt: fill.at,
    since: fill.at,
    fees: feeOf(order, fill),
    funding: new BigNumber(0),
    plan: { ...plan, targets, equity: fill.equity, risk: riskOf(order, fill) },
    reached: [],
    isAtBreakEven: false,
  };
}

export const isJoinedBy = (
  held: OpenPosition,
  order: Pick<Opening, 'pair' | 'wallet' | 'source' | 'direction'>,
): boolean =>
  held.pair === order.pair &&
  held.wallet === order.wallet &&
  held.source === order.source &&
  held.direction === order.direction;

/** Average entry price of a position after more was bought at `price`. */
export const averageEntry = (held: OpenPosition, added: BigNumber, price: BigNumber): BigNumber =>
  held.entry.times(held.quantity).plus(price.times(added)).div(held.quantity.plus(added));

/**
 * Stop of a position after an order has joined it: the order's, or the position's if the order has none. If the position's
 * was set after the order was decided, the stop that the price reaches first counts.
 */
export const joinedStop = (held: OpenPosition, { stop, decidedAt }: Pick<PlacedOrder, 'stop' | 'decidedAt'>) =>
  stop && held.stopSince > decidedAt ? worstLevel(held, stop) : (stop ?? held.stop);

/** The position after an order has added to it. */
export function joinedPosition(held: OpenPosition, order: PlacedOrder, fill: Fill): OpenPosition {
  const { pair, leverage } = order;
  // The order's targets count, unless the position has some that were decided later.
  const hasNewer = held.targets.length > 0 && held.targetsSince > order.targetsSince;
  const { targets, targetsSince } = order.targets.length === 0 || hasNewer ? held : order;
  const quantity = held.quantity.plus(order.quantity);
  const added = riskOf(order, fill)?.times(order.quantity) ?? 0;
  const risk = held.plan.risk?.times(held.quantity).plus(added).div(quantity) ?? null;
  return {
    ...held,
    quantity,
    entry: averageEntry(held, order.quantity, fill.price).dp(pair.priceDecimals + 6),
    leverage,
    stop: joinedStop(held, order),
    stopSince: fill.at,
    targets,
    targetsSince,
    fees: held.fees.plus(feeOf(order, fill)),
    isOrphan: false,
    plan: {
      ...held.plan,
      playbookId: held.plan.playbookId ?? order.plan.playbookId,
      risk,
      ...(targets !== held.targets && { targets }),
    },
    since: fill.at,
  };
}

/** A bot's position after another lot was bought. The average is exact, because each lot is sold on its own. */
export function withLot(held: OpenPosition, order: Opening, fill: Omit<Fill, 'id' | 'equity'>): OpenPosition {
  return {
    ...held,
    quantity: held.quantity.plus(order.quantity),
    entry: averageEntry(held, order.quantity, fill.price),
    leverage: order.leverage,
    fees: held.fees.plus(feeOf(order, fill)),
    since: fill.at,
  };
}
