import BigNumber from 'bignumber.js';
import type { OrderDraft } from '#records/trading';
import { type Direction, signOf } from '#records/units';
import { type Refusal, refuse } from '#service/http';
import { invalidField } from '#service/invalidValue';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { readAmount, readOptionalAmount } from '#service/readAmount';
import type { Words } from '#service/words';
import { liquidationPrice } from './OpenPosition';

/** Values of an order, read and rounded like on the exchange. */
export interface OrderTerms {
  readonly pair: Pair;
  readonly direction: Direction;
  /** A trigger order waits until the price breaks through its level, and is then filled at the market price. */
  readonly type: 'market' | 'limit' | 'trigger';
  readonly quantity: BigNumber;
  /** As it was sent, even between two price steps; null for market orders. */
  readonly price: BigNumber | null;
  readonly leverage: number;
  readonly stop: BigNumber | null;
  readonly targets: readonly BigNumber[];
}

const MOST_TARGETS = 3;
/** Longest time that a limit can rest: a year. */
const MOST_HOURS = 365 * 24;
/** Minimum value of an order, in dollars. */
export const LEAST_VALUE = 5;
/**
 * Highest risk of an order, as a fraction of the equity. The order panel offers far less, so a moving price never
 * reaches it.
 */
const MOST_RISK = 0.15;

/** The exchange's highest leverage for a pair, or the user's own limit if that is lower. */
export const maxLeverage = ({ maintenanceRate }: Pair, ownLimit?: number | null): number =>
  Math.min(Math.floor(0.5 / maintenanceRate), ownLimit ?? Number.POSITIVE_INFINITY);

/** Reads take profits from a request body, nearest first. */
export function readTargets(values: unknown, { pair, direction }: Pick<OrderTerms, 'pair' | 'direction'>): BigNumber[] {
  if (!Array.isArray(values) || values.length > MOST_TARGETS) {
    throw invalidField('tp_prices', `Must be a list of at most ${MOST_TARGETS}`);
  }
  const targets = values.map((each) => readAmount('tp_prices', each).dp(pair.priceDecimals));
  return targets.sort((a, b) => a.minus(b).toNumber() * signOf(direction));
}

/** Reads an order. `severalTargets` replace its single take profit. */
export function readTerms(request: Omit<OrderDraft, 'source'>, severalTargets?: readonly string[]): OrderTerms {
  const { direction, type, leverage } = request;
  const pair = pairNamed(String(request.pair), request.exchange);
  if (direction !== 'long' && direction !== 'short') throw invalidField('direction', 'Must be long or short');
  if (type !== 'market' && type !== 'limit')
    throw refuse(400, 'UNSUPPORTED_TYPE', {
      id: 'Tipe order tidak didukung.',
      en: 'This type of order is not supported.',
    });
  if (typeof leverage !== 'number' || !(leverage >= 1)) throw invalidField('leverage', 'Must be at least 1');
  const price = type === 'limit' ? readOptionalAmount('price', request.price) : null;
  if (type === 'limit' && !price)
    throw refuse(400, 'PRICE_REQUIRED', { id: 'Order limit butuh harga.', en: 'A limit order needs a price.' });

  const onStep = (level: BigNumber) => level.dp(pair.priceDecimals);
  const single = readOptionalAmount('tp_price', request.tp_price);
  const targets = severalTargets ?? (single ? [single.toFixed()] : []);
  const stop = readOptionalAmount('sl_price', request.sl_price);
  return {
    pair,
    direction,
    type,
    quantity: readAmount('qty', request.qty).dp(pair.quantityDecimals, BigNumber.ROUND_DOWN),
    price,
    leverage,
    stop: stop && onStep(stop),
    targets: readTargets(targets, { pair, direction }),
  };
}

/**
 * Price at which a limit is filled: between two price steps it is the better one for the owner. Lists show the price as
 * it was sent, because clients recognise their order by it.
 */
export const limitOnStep = (price: BigNumber, { pair, direction }: Pick<OrderTerms, 'pair' | 'direction'>): BigNumber =>
  price.dp(pair.priceDecimals, direction === 'long' ? BigNumber.ROUND_DOWN : BigNumber.ROUND_UP);

/**
 * Whether an order is filled as soon as it arrives. A limit at exactly the last price is not: it waits behind others at
 * that price.
 */
export function isDueAtOnce(
  { type, direction, price }: Pick<OrderTerms, 'type' | 'direction' | 'price'>,
  market: BigNumber,
): boolean {
  if (!price) return true;
  const beyond = price.minus(market).times(signOf(direction));
  return type === 'trigger' ? beyond.lte(0) : beyond.gt(0);
}

/** Seconds that a limit rests; null if it rests until it is cancelled. */
export function readRestSeconds(hours: unknown): number | null {
  const amount = hours === 0 ? null : readOptionalAmount('expire_hours', hours);
  if (amount?.gt(MOST_HOURS)) throw invalidField('expire_hours', `Must not be above ${MOST_HOURS}`);
  return amount && Math.round(amount.toNumber() * 3600);
}

/** The highest leverage at which the stop still comes before liquidation. */
export function safeLeverage({ pair, direction, stop }: OrderTerms, entry: BigNumber, most: number): number {
  if (!stop) return most;
  const isSafe = (leverage: number) =>
    stop.minus(liquidationPrice({ pair, direction, entry, leverage })).times(signOf(direction)).gt(0);
  let safe = most;
  while (safe > 1 && !isSafe(safe)) safe--;
  return safe;
}

/** Refuses a stop or target on the wrong side of `entry`. For an open position that is the current price. */
export function checkExits(
  { direction, stop, targets }: Pick<OrderTerms, 'direction' | 'stop' | 'targets'>,
  entry: BigNumber,
): void {
  const isAhead = (level: BigNumber) => level.minus(entry).times(signOf(direction)).gt(0);
  if (stop && (isAhead(stop) || stop.eq(entry))) {
    const details = { direction, entry: entry.toNumber(), sl: stop.toNumber() };
    throw refuse(
      400,
      'SL_DIRECTION_INVALID',
      { id: 'Stop loss ada di sisi yang salah dari harga.', en: 'The stop loss is on the wrong side of the price.' },
      details,
    );
  }
  if (!targets.every(isAhead))
    throw rejected({
      id: 'Take profit ada di sisi yang salah dari harga.',
      en: 'The take profit is on the wrong side of the price.',
    });
}

/** A refusal in the exchange's own words, which the client shows as they are. */
export const rejected = (message: Words): Refusal => refuse(400, 'ORDER_REJECTED', message);

/** Figures of the account that limit an order. */
interface Backing {
  readonly equity: BigNumber;
  readonly free: BigNumber;
  /** Average entry of the whole position once the order is filled. Its leverage counts for all of it. */
  readonly average: BigNumber;
  /** Loss of the position that it adds to, at the stop that will apply to both. */
  readonly held: BigNumber;
  readonly isAutoSized: boolean;
  readonly maxLeverage: number;
}

/** Balance that an order needs: its margin and the fee for opening it. */
export function costOf({ quantity, leverage }: Pick<OrderTerms, 'quantity' | 'leverage'>, entry: BigNumber): BigNumber {
  const value = entry.times(quantity);
  return value.div(leverage).plus(value.times(TAKER_FEE));
}

/** Refuses an order that risks too much, or that its wallet cannot carry. */
export function checkSize(
  terms: OrderTerms,
  entry: BigNumber,
  { equity, free, average, held, isAutoSized, maxLeverage: most }: Backing,
): void {
  const { pair, direction, quantity, leverage, stop } = terms;
  const value = entry.times(quantity);
  if (equity.lte(0))
    throw refuse(400, 'RCB_BLOCK', { id: 'Saldo futures kosong.', en: 'The futures wallet is empty.' });
  if (value.lt(LEAST_VALUE))
    throw rejected({
      id: `Nilai order di bawah minimum ${LEAST_VALUE} USDT.`,
      en: `The order is worth less than the minimum of ${LEAST_VALUE} USDT.`,
    });

  const safe = isAutoSized ? safeLeverage(terms, average, most) : most;
  if (leverage > safe) {
    const details = { req_leverage: leverage, safe_max_leverage: safe };
    throw refuse(
      400,
      'SAFE_LEVERAGE_EXCEEDED',
      { id: 'Leverage terlalu tinggi.', en: 'The leverage is too high.' },
      details,
    );
  }
  const liquidation = liquidationPrice({ ...terms, entry: average });
  if (liquidation.minus(entry).times(signOf(direction)).gte(0))
    throw rejected({
      id: 'Dengan leverage ini seluruh posisi langsung dilikuidasi.',
      en: 'With this leverage the whole position would be liquidated at once.',
    });
  const distance = stop ? entry.minus(stop).abs() : new BigNumber(0);
  const risk = distance.times(quantity).plus(held);
  const mostRisk = equity.times(MOST_RISK);
  if (risk.gt(mostRisk)) {
    throw refuse(
      400,
      'RISK_CAP_EXCEEDED',
      { id: 'Risiko order melewati batas.', en: 'The order risks more than is allowed.' },
      {
        req_qty: quantity.toNumber(),
        // The price may move a little before the next try.
        max_qty: BigNumber.max(mostRisk.times(0.99).minus(held), 0)
          .div(distance)
          .dp(pair.quantityDecimals, BigNumber.ROUND_DOWN)
          .toNumber(),
        risk_pct: MOST_RISK,
        cap_risk_usdt: mostRisk.dp(2).toNumber(),
        req_risk_usdt: risk.dp(2).toNumber(),
      },
    );
  }
  if (costOf(terms, entry).gt(free))
    throw rejected({
      id: 'Saldo tersedia tidak cukup untuk order ini.',
      en: 'The available balance is too low for this order.',
    });
}

/** Fractions of the traded value: for orders that are filled at once, and for limits that have waited. */
export const TAKER_FEE = 0.00055;
export const MAKER_FEE = 0.0002;
