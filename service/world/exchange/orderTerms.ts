import BigNumber from 'bignumber.js';
import type { OrderDraft } from '#records/trading';
import type { Direction } from '#records/units';
import { type Refusal, refuse } from '#service/http';
import { invalidField } from '#service/invalidValue';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { readAmount, readOptionalAmount } from '#service/readAmount';
import type { Words } from '#service/words';
import { liquidationPrice, sideOf } from './OpenPosition';

/** What an order wants, read and rounded as the exchange does it. */
export interface OrderTerms {
  readonly pair: Pair;
  readonly direction: Direction;
  /** A trigger order waits until the price breaks through its level, and then takes the market's. */
  readonly type: 'market' | 'limit' | 'trigger';
  readonly quantity: BigNumber;
  /** As it was sent, also between two steps of the exchange; null for a market order. */
  readonly price: BigNumber | null;
  readonly leverage: number;
  readonly stop: BigNumber | null;
  readonly targets: readonly BigNumber[];
}

const MOST_TARGETS = 3;
/** The longest that a limit can be told to rest: a year. */
const MOST_HOURS = 365 * 24;
/** What a position must at least be worth, in dollars. */
export const LEAST_VALUE = 5;
/** Far enough above what the order panel offers that a moving price never trips it. */
const MOST_RISK = 0.15;

/** The exchange's highest leverage for a pair, or the one that the user has set below that. */
export const maxLeverage = ({ maintenanceRate }: Pair, ownLimit?: number | null): number =>
  Math.min(Math.floor(0.5 / maintenanceRate), ownLimit ?? Number.POSITIVE_INFINITY);

/** Take profits from a body, nearest first. */
export function readTargets(values: unknown, { pair, direction }: Pick<OrderTerms, 'pair' | 'direction'>): BigNumber[] {
  if (!Array.isArray(values) || values.length > MOST_TARGETS) {
    throw invalidField('tp_prices', `Must be a list of at most ${MOST_TARGETS}`);
  }
  const targets = values.map((each) => readAmount('tp_prices', each).dp(pair.priceDecimals));
  return targets.sort((a, b) => a.minus(b).toNumber() * sideOf(direction));
}

/** Reads an order. Its one take profit counts as long as no others are given. */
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
 * The exchange's own price for a limit: one that was sent between two steps gets the step that is the better one for
 * its owner. Clients know their order by the price that they sent, so that one is listed.
 */
export const limitOnStep = (price: BigNumber, { pair, direction }: Pick<OrderTerms, 'pair' | 'direction'>): BigNumber =>
  price.dp(pair.priceDecimals, direction === 'long' ? BigNumber.ROUND_DOWN : BigNumber.ROUND_UP);

/**
 * Whether an order is carried out as soon as it comes. A limit at the very price of the last trade is not: it waits
 * behind those who offer the same.
 */
export function isDueAtOnce(
  { type, direction, price }: Pick<OrderTerms, 'type' | 'direction' | 'price'>,
  market: BigNumber,
): boolean {
  if (!price) return true;
  const beyond = price.minus(market).times(sideOf(direction));
  return type === 'trigger' ? beyond.lte(0) : beyond.gt(0);
}

/** For how many seconds a limit rests, or null when it rests until it is cancelled. */
export function readRestSeconds(hours: unknown): number | null {
  const amount = hours === 0 ? null : readOptionalAmount('expire_hours', hours);
  if (amount?.gt(MOST_HOURS)) throw invalidField('expire_hours', `Must not be above ${MOST_HOURS}`);
  return amount && Math.round(amount.toNumber() * 3600);
}

/** The highest leverage at which the stop still comes before liquidation. */
export function safeLeverage({ pair, direction, stop }: OrderTerms, entry: BigNumber, most: number): number {
  if (!stop) return most;
  const isSafe = (leverage: number) =>
    stop.minus(liquidationPrice({ pair, direction, entry, leverage })).times(sideOf(direction)).gt(0);
  let safe = most;
  while (safe > 1 && !isSafe(safe)) safe--;
  return safe;
}

/** Stop and targets must lie on their sides of the price that the position starts from, or stands at. */
export function checkExits(
  { direction, stop, targets }: Pick<OrderTerms, 'direction' | 'stop' | 'targets'>,
  entry: BigNumber,
): void {
  const isAhead = (level: BigNumber) => level.minus(entry).times(sideOf(direction)).gt(0);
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

/** What an order stands on. */
interface Backing {
  readonly equity: BigNumber;
  readonly free: BigNumber;
  /** What the position that the order adds to can still lose until the order's stop. */
  readonly held: BigNumber;
  readonly isAutoSized: boolean;
  readonly maxLeverage: number;
}

/** Refuses an order that risks too much, or that its wallet cannot carry. */
export function checkSize(
  terms: OrderTerms,
  entry: BigNumber,
  { equity, free, held, isAutoSized, maxLeverage: most }: Backing,
): void {
  const { pair, quantity, leverage, stop } = terms;
  const value = entry.times(quantity);
  if (equity.lte(0))
    throw refuse(400, 'RCB_BLOCK', { id: 'Saldo futures kosong.', en: 'The futures wallet is empty.' });
  if (value.lt(LEAST_VALUE))
    throw rejected({
      id: `Nilai order di bawah minimum ${LEAST_VALUE} USDT.`,
      en: `The order is worth less than the minimum of ${LEAST_VALUE} USDT.`,
    });

  const safe = isAutoSized ? safeLeverage(terms, entry, most) : most;
  if (leverage > safe) {
    const details = { req_leverage: leverage, safe_max_leverage: safe };
    throw refuse(
      400,
      'SAFE_LEVERAGE_EXCEEDED',
      { id: 'Leverage terlalu tinggi.', en: 'The leverage is too high.' },
      details,
    );
  }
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
        max_qty: BigNumber.max(mostRisk.minus(held), 0)
          .div(distance)
          .dp(pair.quantityDecimals, BigNumber.ROUND_DOWN)
          .toNumber(),
        risk_pct: MOST_RISK,
        cap_risk_usdt: mostRisk.dp(2).toNumber(),
        req_risk_usdt: risk.dp(2).toNumber(),
      },
    );
  }
  const needed = value.div(leverage).plus(value.times(TAKER_FEE));
  if (needed.gt(free))
    throw rejected({
      id: 'Saldo tersedia tidak cukup untuk order ini.',
      en: 'The available balance is too low for this order.',
    });
}

/** Shares of the traded value: for orders that take what is there, and for those that wait. */
export const TAKER_FEE = 0.00055;
export const MAKER_FEE = 0.0002;
