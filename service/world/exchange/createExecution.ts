import { randomUUID } from 'node:crypto';
import BigNumber from 'bignumber.js';
import { DAY, HOUR } from '#base/durations';
import { type Direction, signOf, toFraction, type UnixSeconds } from '#records/units';
import type { Band, Prices } from '#service/prices/createPrices';
import { fundingRate, nextFunding } from '#service/prices/funding';
import type { Pair } from '#service/prices/pairs';
import { attempt } from '#service/world/attempt';
import { type BotsState, createBotDesk } from '#service/world/bots/createBotDesk';
import { SOURCES } from '#service/world/bots/createBotTrader';
import type { Notice } from '#service/world/notices/createInbox';
import { type Exit, sumOf } from './ClosedTrade';
import { type BookState, createBook } from './createBook';
import { createOrderList } from './createOrderList';
import { isOrdered, marginOf, type OpenPosition, type Wallet } from './OpenPosition';
import { checkExits, isDueAtOnce, limitOnStep, MAKER_FEE, safeLeverage, TAKER_FEE } from './orderTerms';
import type { PlacedOrder, Rejection } from './PlacedOrder';
import { exitWithin, quietBand } from './positionExit';
import { averageEntry, isJoinedBy, joinedPosition, joinedStop, positionFrom } from './positionFrom';
import { tradeNotice } from './tradeNotice';
import { type OwnLimits, tradingBrake } from './tradingBrake';
import { hasValidKey, type WalletKey } from './walletKeys';

/** Event for the user's open pages, which then refetch their data. */
export interface TradeEvent {
  readonly type: 'trade.lifecycle.placed' | 'trade.lifecycle.filled' | 'trade.lifecycle.closed';
}

/** State of an account at one moment, from which another account can continue. */
export interface AccountState {
  readonly time: UnixSeconds;
  readonly book: BookState;
  /** Newest first. */
  readonly orders: readonly PlacedOrder[];
  readonly bots: BotsState;
}

export interface ExecutionOptions {
  readonly prices: Prices;
  /** Start of the account, or the state from which it continues. */
  readonly since: UnixSeconds | AccountState;
  readonly newId?: (at: UnixSeconds) => string;
  /** The user's exchange keys. Accounts without real money need none. */
  readonly keys?: () => readonly WalletKey[];
  readonly tell: (event: TradeEvent) => void;
  readonly notify: (notice: Notice, at: UnixSeconds) => void;
  /** The user's own limits. Accounts without real money have none. */
  readonly limits?: () => OwnLimits;
  /** Refuses an order while trading is stopped. */
  readonly checkAllowed?: () => void;
}

/** Seconds between two checks whether withdrawn orders can be placed again. Midnight is one of them in all time zones. */
const CHECK_EVERY = HOUR / 4;

/** Something that happens, and the second in which it does. */
interface Happening {
  readonly at: UnixSeconds;
  happen(): void;
}

/** Fills orders and closes positions as the market moves, each in its second and in the right order. */
export function createExecution(options: ExecutionOptions) {
  const { prices, since, newId: makeId = () => randomUUID(), tell, notify, limits, checkAllowed = () => {} } = options;
  const past: Partial<AccountState> & Pick<AccountState, 'time'> = typeof since === 'object' ? since : { time: since };
  const book = createBook(prices, past.book);
  const orders = createOrderList(past.orders);
  const touches = new WeakMap<OpenPosition | PlacedOrder, { until: UnixSeconds; at: UnixSeconds | null }>();
  let { time } = past;

  const newId = () => makeId(time);
  const priceOf = (pair: Pair) => new BigNumber(prices.priceOf(pair, time));
  const markOf = (pair: Pair) => new BigNumber(prices.markOf(pair, time));

  /** Balance that orders and bots can still use in a wallet, once the orders in `gone` are cancelled. */
  function freeOf(wallet: Wallet, gone: readonly PlacedOrder[] = []): BigNumber {
    const waiting = orders
      .waiting()
      .filter((each) => each.wallet === wallet && !each.rejection && !gone.includes(each));
    const reserved = waiting.map((order) => marginOf({ ...order, entry: order.price ?? priceOf(order.pair) }));
    return book.availableOf(wallet).minus(sumOf(reserved));
  }

  /** Balance that the user's own limits keep out of trading. */
  function reserveOf(wallet: Wallet): BigNumber {
    const { safety_reserve_pct, margin_safety_buffer_pct } = limits?.().risk ?? {};
    return book.balanceOf(wallet).times((safety_reserve_pct ?? 0) / 100 + (margin_safety_buffer_pct ?? 0));
  }

  const hasKey = ({ wallet }: { readonly wallet: Wallet }) =>
    !options.keys || hasValidKey(options.keys(), wallet, time);

  const bots = createBotDesk({
    prices,
    book,
    now: () => time,
    newId,
    freeOf: (wallet) => freeOf(wallet).minus(reserveOf(wallet)).toNumber(),
    hasKey,
    brakeOf: ({ kind, wallet }) =>
      limits ? tradingBrake(book, time, limits(), { source: SOURCES[kind], wallet, isAdding: true, sent: [] }) : null,
    notify,
    ...(past.bots && { past: past.bots }),
  });

  /**
   * First second in which the price leaves the band; null if it hasn't so far. Cached, so that each stretch of time is
   * searched only once.
   */
  function touchOf(thing: OpenPosition | PlacedOrder, bandOf: () => Band, to: UnixSeconds): UnixSeconds | null {
    const known = touches.get(thing) ?? { until: time, at: null };
    if (known.at !== null || known.until >= to) return known.at;
    // Whole days are searched fastest, so this goes on to the end of the day, but not beyond the present.
    const until = Math.max(to, Math.min(to - (to % DAY) + DAY - 1, prices.now()));
    const at = prices.firstBeyond(thing.pair, bandOf(), known.until, until);
    touches.set(thing, { until, at });
    return at;
  }

  /**
   * Whether a pause, or a limit of the user's own, keeps a resting order from being filled. One that was withdrawn can't
   * be placed again without a key.
   */
  function isBraked(order: PlacedOrder): boolean {
    const isResting = order.dueAt === null || order.isWithdrawn;
    if (!isResting) return false;
    if (!attempt(checkAllowed) || (order.isWithdrawn && !hasKey(order))) return true;
    const isAdding = book.positions().some((each) => isJoinedBy(each, order));
    return Boolean(limits && tradingBrake(book, time, limits(), { ...order, isAdding, sent: orders.sent() }));
  }

  /** Places a withdrawn order again, or cancels it if the price has passed its stop or target meanwhile. */
  function placeAgain(order: PlacedOrder): void {
    const market = priceOf(order.pair);
    const isAtOnce = isDueAtOnce(order, market);
    const entry = order.price && !isAtOnce ? order.price : market;
    if (attempt(() => checkExits(order, entry)))
      orders.change(order, { isWithdrawn: false, dueAt: isAtOnce ? time : null });
    else end(order, 'cancelled', { cause: 'harga_trigger', quote: 'Stop price is on the wrong side', tries: null });
  }

  /** Withdraws resting orders from the exchange while trading is braked, and places them again afterwards. */
  function followBrakes(): void {
    for (const order of orders.pending()) {
      if (isBraked(order) === order.isWithdrawn) continue;
      if (order.isWithdrawn) placeAgain(order);
      else orders.change(order, { isWithdrawn: true });
      tell({ type: 'trade.lifecycle.placed' });
    }
  }

  function* happenings(to: UnixSeconds): Generator<Happening> {
    const funding = nextFunding(time);
    if (book.positions().length > 0) yield { at: funding, happen: () => payFunding(funding) };
    for (const order of orders.waiting()) {
      const { dueAt, expiresAt } = order;
      const isAtExchange = !order.rejection && !order.isWithdrawn;
      const at = isAtExchange ? (dueAt ?? touchOf(order, () => restingBand(order), to)) : null;
      if (at !== null) yield { at, happen: () => (isBraked(order) ? followBrakes() : fill(order)) };
      if (expiresAt !== null) yield { at: expiresAt, happen: () => end(order, 'expired') };
    }
    if (orders.waiting().some(({ isWithdrawn }) => isWithdrawn) && attempt(checkAllowed))
      yield { at: time - (time % CHECK_EVERY) + CHECK_EVERY, happen: followBrakes };
    for (const { expiresAt } of options.keys?.() ?? [])
      if (expiresAt !== null && expiresAt > time) yield { at: expiresAt, happen: bots.followKeys };
    const next = bots.next(to);
    if (next) yield next;
    for (const position of book.positions()) {
      if (!isOrdered(position)) continue;
      const at = touchOf(position, () => quietBand(position), to);
      if (at !== null) yield { at, happen: () => leave(position) };
    }
  }

  /** Lets everything happen that the market brings until `to`, in chronological order. */
  function advance(to: UnixSeconds): void {
    followBrakes();
    bots.followKeys();
    for (;;) {
      let next: Happening | undefined;
      for (const each of happenings(to)) if (each.at <= to && (!next || each.at < next.at)) next = each;
      if (!next) break;
      time = Math.max(time, next.at);
      next.happen();
    }
    time = Math.max(time, to);
  }

  /** Price of a market order: the ask for a buy, the bid for a sell. */
  function marketPrice(pair: Pair, direction: Direction): BigNumber {
    const { bid, ask } = prices.quote(pair, time);
    return new BigNumber(direction === 'long' ? ask : bid);
  }

  /** Fills a limit that has waited at its own price, and all other orders at the market price. */
  function fill(order: PlacedOrder): void {
    const market = marketPrice(order.pair, order.direction);
    if (order.dueAt !== null && !isDueAtOnce(order, market)) {
      // The order can't be filled at the market price, so it rests from now on and waits for its own.
      orders.change(order, { dueAt: null });
      return;
    }
    const hasWaited = order.dueAt === null && order.type === 'limit';
    const price = hasWaited && order.price ? limitOnStep(order.price, order) : market;
    const held = book.positions().find((each) => isJoinedBy(each, order));
    // The leverage of an order counts for the whole position. It was not chosen for one that was opened since: there the
    // higher one counts, which binds less margin, as far as the stop still comes before the liquidation.
    const isNewer = held && held.openedAt > order.decidedAt;
    const most = isNewer ? Math.max(held.leverage, order.leverage) : order.leverage;
    const average = held ? averageEntry(held, order.quantity, price) : price;
    const stop = held ? joinedStop(held, order) : order.stop;
    // A signal or zone may open farther from its stop than planned, which must still come before the liquidation.
    const isChecked = isNewer || ['/signal', '/zona'].includes(order.plan.entryMethod);
    const leverage = isChecked ? safeLeverage({ ...order, stop }, average, most) : most;
    const filled = orders.change(order, { status: 'filled', fillPrice: price, leverage });
    const feeRate = hasWaited ? MAKER_FEE : TAKER_FEE;
    const details = { id: newId(), price, feeRate, at: time, equity: book.equityOf(order.wallet, time) };
    if (held) book.replace(held, joinedPosition(held, filled, details), time);
    else book.replace(null, positionFrom(filled, details), time);
    notify(tradeNotice(filled), time);
    tell({ type: 'trade.lifecycle.filled' });
  }

  function end(order: PlacedOrder, status: 'cancelled' | 'expired', rejection: Rejection | null = null): PlacedOrder {
    const ended = orders.change(order, { status, rejection });
    if (status === 'expired') notify(tradeNotice(ended), time);
    tell({ type: 'trade.lifecycle.closed' });
    return ended;
  }

  function leave(position: OpenPosition): void {
    close(position, exitWithin(position, prices.between(position.pair, time, time)));
  }

  function close(position: OpenPosition, exit: Omit<Exit, 'id' | 'at'>): void {
    const trade = book.close(position, { ...exit, id: newId(), at: time });
    notify(tradeNotice(trade), time);
    tell({ type: 'trade.lifecycle.closed' });
  }

  function payFunding(at: UnixSeconds): void {
    for (const position of book.positions()) {
      const rate = toFraction(fundingRate(position.pair, at - 1));
      const price = new BigNumber(prices.priceOf(position.pair, at - 1));
      const paid = price.times(position.quantity).times(-signOf(position.direction) * rate);
      const charged = { ...position, funding: position.funding.plus(paid), since: at };
      // Funding doesn't change where the position ends, so the cached search stays valid.
      const touch = touches.get(position);
      if (touch) touches.set(charged, touch);
      book.replace(position, charged, at);
    }
  }

  const state = (): AccountState => ({ time, book: book.state(), orders: orders.all(), bots: bots.state() });
  return {
    book,
    orders,
    bots,
    freeOf,
    reserveOf,
    now: () => time,
    newId,
    priceOf,
    marketPrice,
    markOf,
    advance,
    end,
    close,
    state,
  };
}

/** Price band in which a waiting order is not filled. */
function restingBand({ type, direction, price }: PlacedOrder): Band {
  const level = price?.toNumber();
  const waitsForFall = (direction === 'long') === (type === 'limit');
  return waitsForFall
    ? { low: level ?? 0, high: Number.POSITIVE_INFINITY }
    : { low: 0, high: level ?? Number.POSITIVE_INFINITY };
}
