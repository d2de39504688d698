import type BigNumber from 'bignumber.js';
import type { Order, TradeSource } from '#records/trading';
import type { Direction, UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { Pair } from '#service/prices/pairs';
import { decimalText } from '#service/world/decimalText';
import type { TradePlan, Wallet } from './OpenPosition';

/** Reason for which the exchange rejected an order. */
export interface Rejection {
  /** One of the codes that the client has texts for. */
  readonly cause: string;
  /** The exchange's own words. */
  readonly quote: string;
  /** Number of attempts, if a bot repeated the order. */
  readonly tries: number | null;
}

export interface PlacedOrder {
  readonly id: string;
  readonly pair: Pair;
  readonly wallet: Wallet;
  readonly type: Order['type'];
  readonly direction: Direction;
  readonly source: TradeSource;
  readonly quantity: BigNumber;
  /** As it was sent; null for market orders. */
  readonly price: BigNumber | null;
  readonly leverage: number;
  readonly stop: BigNumber | null;
  readonly targets: readonly BigNumber[];
  readonly plan: TradePlan;
  /** Market orders are "submitted" until they are filled. */
  readonly status: 'submitted' | 'pending' | 'filled' | 'cancelled' | 'expired';
  readonly placedAt: UnixSeconds;
  /** Time of the decision: earlier than `placedAt` for a signal or zone that has waited. */
  readonly decidedAt: UnixSeconds;
  /** Time at which the targets were last set: `decidedAt`, or later if they were changed while the order waited. */
  readonly targetsSince: UnixSeconds;
  readonly expiresAt: UnixSeconds | null;
  /** Time at which the exchange fills the order at the market price; null while it waits for its own. */
  readonly dueAt: UnixSeconds | null;
  readonly fillPrice: BigNumber | null;
  readonly rejection: Rejection | null;
  /** Whether it is withdrawn from the exchange during a pause, or because of a limit of the user's own. */
  readonly isWithdrawn: boolean;
}

/** Attempts after which a bot gives up an order. */
const MOST_TRIES = 5;

const textOrNull = (amount: BigNumber | null | undefined) => (amount ? decimalText(amount) : null);

export function orderRecord(order: PlacedOrder): Order {
  const { rejection, source, status } = order;
  const [tp1, tp2, tp3] = order.targets;
  const isResting = status === 'pending';
  return {
    id: order.id,
    pair: order.pair.symbol,
    exchange: order.wallet.exchange,
    type: order.type,
    direction: order.direction,
    source,
    qty: decimalText(order.quantity),
    price: textOrNull(order.price),
    sl: textOrNull(order.stop),
    tp1: textOrNull(tp1),
    tp2: textOrNull(tp2),
    tp3: textOrNull(tp3),
    tps: order.targets.map(decimalText),
    status,
    fill_qty: order.fillPrice ? decimalText(order.quantity) : '0',
    avg_fill_price: textOrNull(order.fillPrice),
    created_at: isoTime(order.placedAt),
    expires_at: order.expiresAt === null ? null : isoTime(order.expiresAt),
    exchange_resting: isResting && !rejection && !order.isWithdrawn,
    bot_managed: order.type === 'limit',
    ...(rejection?.tries && {
      pasang_gagal_n: rejection.tries,
      pasang_gagal_cap: MOST_TRIES,
      pasang_gagal_sebab: rejection.cause,
      pasang_gagal_kutipan: rejection.quote,
    }),
    ...(rejection && !isResting && { rejected: true, reject_sebab: rejection.cause, reject_kutipan: rejection.quote }),
  };
}
