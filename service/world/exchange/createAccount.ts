import { randomUUID } from 'node:crypto';
import BigNumber from 'bignumber.js';
import type { Order, Position, SlTpPatch, TradeSource } from '#records/trading';
import { toFraction, type UnixSeconds } from '#records/units';
import type { ZonePatch } from '#records/zones';
import { Refusal, refuse } from '#service/http';
import type { Band, Prices } from '#service/prices/createPrices';
import { fundingRate, nextFunding } from '#service/prices/funding';
import type { Pair } from '#service/prices/pairs';
import { readAmount, readOptionalAmount } from '#service/readAmount';
import { isWanted } from '#service/world/isWanted';
import type { Notice } from '#service/world/notices/createInbox';
import { type CloseReason, type Exit, sumOf } from './ClosedTrade';
import { checkConflict } from './checkConflict';
import { createBook } from './createBook';
import { createOrderList } from './createOrderList';
import { marginOf, type OpenPosition, positionRecord, sideOf, type Wallet } from './OpenPosition';
import {
  checkExits,
  checkSize,
  MAKER_FEE,
  type PlaceRequest,
  readTargets,
  readTerms,
  rejected,
  TAKER_FEE,
} from './orderTerms';
import { orderRecord, type PlacedOrder, type Rejection } from './PlacedOrder';
import { PLAYBOOKS } from './playbooks';
import { exitWithin, quietBand } from './positionExit';
import { isJoinedBy, joinedPosition, positionFrom } from './positionFrom';
import { tradeNotice } from './tradeNotice';

/** What the owner's open pages are told, so that they look again. */
export interface TradeEvent {
  readonly type: 'trade.lifecycle.placed' | 'trade.lifecycle.filled' | 'trade.lifecycle.closed';
}

export interface AccountOptions {
  readonly prices: Prices;
  readonly since: UnixSeconds;
  /** The wallets that the user's exchange keys give access to, now. */
  readonly keys: () => readonly Pick<Wallet, 'exchange' | 'slot'>[];
  /** How long the exchange takes for a market order. */
  readonly fillSeconds: () => number;
  /** Refuses an order while trading is stopped. */
  readonly checkAllowed: (source: TradeSource) => void;
  readonly tell: (event: TradeEvent) => void;
  readonly notify: (notice: Notice, at: UnixSeconds) => void;
}

/** Something that is due, and when. */
interface Happening {
  readonly at: UnixSeconds;
  happen(): void;
}

export type Account = ReturnType<typeof createAccount>;

/** What a new key finds in its wallet. */
const FIRST_BALANCE = 10_000;
const HOUR = 3600;

/** A user's trading account: whatever the market does to its orders and positions happens here, in its right order. */
export function createAccount({ prices, since, keys, fillSeconds, checkAllowed, tell, notify }: AccountOptions) {
  const book = createBook(prices);
  const answers = new Map<string, { readonly id: string }>();
  const touches = new WeakMap<OpenPosition | PlacedOrder, { until: UnixSeconds; at: UnixSeconds | null }>();
  const orders = createOrderList();
  let time = since;
  openWallets();

  function openWallets(): void {
    for (const { exchange, slot } of keys()) {
      if (!findWallet(exchange, slot)) book.openWallet(exchange, slot, FIRST_BALANCE, time);
    }
  }

  function findWallet(exchange: string, slot: string): Wallet | undefined {
    return book.wallets().find((each) => each.exchange === exchange && each.slot === slot);
  }

  /** The wallets whose keys are there. */
  const wallets = (): Wallet[] => keys().flatMap(({ exchange, slot }) => findWallet(exchange, slot) ?? []);

  const priceOf = (pair: Pair) => new BigNumber(prices.priceOf(pair, time));

  // What the market does

  /** When the price first leaves the band, as far as it is known; what lies behind is looked at once only. */
  function touchOf(thing: OpenPosition | PlacedOrder, band: Band, to: UnixSeconds): UnixSeconds | null {
    const known = touches.get(thing) ?? { until: time, at: null };
    if (known.at !== null || known.until >= to) return known.at;
    const at = prices.firstBeyond(thing.pair, band, known.until, to);
    touches.set(thing, { until: to, at });
    return at;
  }

  function* happenings(to: UnixSeconds): Generator<Happening> {
    const funding = nextFunding(time);
    if (book.positions().length > 0) yield { at: funding, happen: () => payFunding(funding) };
    for (const order of orders.waiting()) {
      if (order.status === 'submitted') yield { at: order.dueAt ?? time, happen: () => fill(order, TAKER_FEE) };
      if (order.status === 'submitted' || !order.price) continue;
      const price = order.price.toNumber();
      const band =
        order.direction === 'long' ? { low: price, high: Number.POSITIVE_INFINITY } : { low: 0, high: price };
      const at = touchOf(order, band, to);
      if (at !== null) yield { at, happen: () => fill(order, MAKER_FEE) };
      if (order.expiresAt !== null) yield { at: order.expiresAt, happen: () => end(order, 'expired') };
    }
    for (const position of book.positions()) {
      const at = touchOf(position, quietBand(position), to);
      if (at !== null) yield { at, happen: () => leave(position) };
    }
  }

  /** Lets everything happen that the market brought, up to this moment. */
  function advance(to: UnixSeconds): void {
    openWallets();
    for (;;) {
      let next: Happening | undefined;
      for (const each of happenings(to)) if (each.at <= to && (!next || each.at < next.at)) next = each;
      if (!next) break;
      time = Math.max(time, next.at);
      next.happen();
    }
    time = Math.max(time, to);
  }

  function leave(position: OpenPosition): void {
    close(position, exitWithin(position, prices.between(position.pair, time, time)));
  }

  function payFunding(at: UnixSeconds): void {
    for (const position of book.positions()) {
      const rate = toFraction(fundingRate(position.pair, at - 1));
      const price = new BigNumber(prices.priceOf(position.pair, at - 1));
      const paid = price.times(position.quantity).times(-sideOf(position.direction) * rate);
      const charged = { ...position, funding: position.funding.plus(paid), since: at };
      // It ends where it would have ended, so that needs no new search.
      const touch = touches.get(position);
      if (touch) touches.set(charged, touch);
      book.replace(position, charged, at);
    }
  }

  function close(position: OpenPosition, exit: Omit<Exit, 'at'>): void {
    const trade = book.close(position, { ...exit, at: time });
    notify(tradeNotice(trade), time);
    tell({ type: 'trade.lifecycle.closed' });
  }

  // Orders

  function end(order: PlacedOrder, status: 'cancelled' | 'expired', rejection: Rejection | null = null): PlacedOrder {
    const ended = orders.change(order, { status, rejection });
    tell({ type: 'trade.lifecycle.closed' });
    return ended;
  }

  function fill(order: PlacedOrder, feeRate: number): void {
    const price = feeRate === MAKER_FEE && order.price ? order.price : priceOf(order.pair);
    const filled = orders.change(order, { status: 'filled', fillPrice: price });
    const details = { price, feeRate, at: time, equity: book.equityOf(order.wallet, time) };
    const held = book.positions().find((each) => isJoinedBy(each, filled));
    if (held) book.replace(held, joinedPosition(held, filled, details), time);
    else book.replace(null, positionFrom(filled, details), time);
    notify(tradeNotice(filled), time);
    tell({ type: 'trade.lifecycle.filled' });
  }

  /** What these orders bind, or will. */
  const marginFor = (waiting: readonly PlacedOrder[]): BigNumber =>
    sumOf(waiting.map((order) => marginOf({ ...order, entry: order.price ?? priceOf(order.pair) })));

  /** What new orders of this wallet can still bind. */
  function freeOf(wallet: Wallet): BigNumber {
    const reserved = marginFor(orders.waiting().filter((each) => each.wallet === wallet));
    return BigNumber.max(book.availableOf(wallet, time).minus(reserved), 0).dp(2, BigNumber.ROUND_DOWN);
  }

  function walletFor(exchange: string, source: string): Wallet {
    const own = wallets().filter((each) => each.exchange === exchange);
    const wallet = own.find(({ slot }) => slot === (source === 'AUTO' ? 'bot' : 'manual')) ?? own[0];
    if (!wallet) throw refuse(400, 'NO_API_KEY', `Belum ada API key untuk ${exchange}.`);
    return wallet;
  }

  function place(request: PlaceRequest): { readonly id: string } {
    const terms = readTerms(request);
    const { source, client_order_id: clientId } = request;
    const answered = clientId && answers.get(clientId);
    if (answered) return answered;

    checkAllowed(source);
    if (!terms.stop) throw refuse(400, 'SL_REQUIRED', 'Stop loss wajib diisi.');
    const wallet = walletFor(String(request.exchange).toLowerCase(), source);
    checkConflict({ ...terms, wallet, source }, wallets(), [...book.positions(), ...orders.waiting()]);
    const market = priceOf(terms.pair);
    // A limit on the far side of the market is carried out at once, at the market's price.
    const isAtOnce = !terms.price || terms.price.minus(market).times(sideOf(terms.direction)).gte(0);
    const entry = isAtOnce ? market : (terms.price ?? market);
    checkExits(terms, entry);
    const isAlone = terms.type === 'limit' && !request.joins_others;
    const replaced = orders.pending().filter((each) => isAlone && each.pair === terms.pair && each.source === source);
    checkSize(terms, entry, {
      equity: book.equityOf(wallet, time),
      free: freeOf(wallet).plus(marginFor(replaced.filter((each) => each.wallet === wallet))),
      isAutoSized: request.risk_auto_mode === true,
    });

    for (const each of replaced) end(each, 'cancelled');
    const hours = Number(request.expire_hours);
    const order: PlacedOrder = {
      ...terms,
      id: randomUUID(),
      wallet,
      source,
      plan: {
        entryMethod: request.entry_method ?? (source === 'AUTO' ? 'auto_scanner' : 'web'),
        setup: request.setup ?? null,
        timeframe: request.tf ?? null,
        playbook: PLAYBOOKS.find(({ id }) => id === request.playbook_id) ?? null,
        tags: request.tags ?? [],
      },
      status: isAtOnce ? 'submitted' : 'pending',
      placedAt: time,
      expiresAt: terms.type === 'limit' && hours > 0 ? time + Math.round(hours * HOUR) : null,
      dueAt: isAtOnce ? time + fillSeconds() : null,
      fillPrice: null,
      rejection: null,
    };
    orders.add(order);
    const answer = { id: order.id };
    if (clientId) answers.set(clientId, answer);
    tell({ type: 'trade.lifecycle.placed' });
    advance(time);
    return answer;
  }

  // Positions

  function knownPosition(id: string): OpenPosition {
    const position = book.positions().find((each) => each.id === id);
    if (!position) throw new Refusal(409, 'ZERO_POSITION');
    return position;
  }

  function closeNow(position: OpenPosition, quantity: BigNumber, reason: CloseReason): void {
    close(position, { quantity, price: priceOf(position.pair), reason, feeRate: TAKER_FEE });
  }

  function protect(position: OpenPosition, changes: Partial<OpenPosition>): Position {
    const changed = { ...position, ...changes, since: time };
    checkExits(changed, priceOf(position.pair));
    book.replace(position, changed, time);
    // Stops and targets are orders too.
    tell({ type: 'trade.lifecycle.placed' });
    return positionRecord(changed, priceOf(position.pair));
  }

  return {
    advance,
    /** Takes an order in, or refuses it as an exchange does. One with the same `client_order_id` is placed once. */
    place,
    book,
    wallets,
    freeOf,
    now: () => time,

    positions: ({ exchange, source }: { readonly exchange?: string; readonly source?: string }): Position[] =>
      book
        .positions()
        .filter((each) => isWanted(each.wallet.exchange, exchange) && isWanted(each.source, source))
        .map((each) => positionRecord(each, priceOf(each.pair))),

    closePosition(id: string): void {
      const position = knownPosition(id);
      closeNow(position, position.quantity, 'MANUAL');
    },

    closePart(id: string, wanted: unknown): void {
      const position = knownPosition(id);
      const quantity = readAmount('qty', wanted).dp(position.pair.quantityDecimals, BigNumber.ROUND_DOWN);
      if (quantity.isZero()) throw rejected('Jumlah yang ditutup di bawah minimum exchange.');
      if (quantity.gt(position.quantity)) throw rejected('Jumlah yang ditutup melebihi posisi.');
      closeNow(position, quantity, 'MANUAL');
    },

    moveToBreakEven(id: string): Position {
      const position = knownPosition(id);
      return protect(position, { stop: position.entry.dp(position.pair.priceDecimals), isAtBreakEven: true });
    },

    changeExits(id: string, patch: Partial<SlTpPatch> | null | undefined): Position {
      const position = knownPosition(id);
      const stop = readOptionalAmount('sl_price', patch?.sl_price);
      const targets = patch?.tp_prices ?? (patch?.tp_price ? [patch.tp_price] : []);
      return protect(position, {
        ...(stop && { stop: stop.dp(position.pair.priceDecimals), isAtBreakEven: false }),
        ...(targets.length > 0 && { targets: readTargets(targets, position) }),
      });
    },

    orders: orders.page,

    /** Moves a resting limit, its stop or its targets. What is not sent stays. */
    changeLimit(id: string, { entry, sl, tps }: Pick<ZonePatch, 'entry' | 'sl' | 'tps'>): Order {
      const order = orders.pendingWith(id);
      const onStep = (level: BigNumber | null) => level?.dp(order.pair.priceDecimals);
      const price = onStep(readOptionalAmount('entry', entry)) ?? order.price;
      const stop = onStep(readOptionalAmount('sl', sl)) ?? order.stop;
      const wanted = { price, stop, targets: tps ? readTargets(tps, order) : order.targets };
      if (price) checkExits({ ...order, ...wanted }, price);
      tell({ type: 'trade.lifecycle.placed' });
      return orderRecord(orders.change(order, wanted));
    },

    cancelOrder: (id: string): Order => orderRecord(end(orders.pendingWith(id), 'cancelled')),

    /** The exchange does not take the order: a bot tries again, or it is given up. */
    rejectOrder(id: string, rejection: Rejection, isGivenUp: boolean): void {
      if (isGivenUp) end(orders.pendingWith(id), 'cancelled', rejection);
      else orders.change(orders.pendingWith(id), { rejection });
    },

    /** What bots gave up placing within these last hours. */
    givenUpLimits: (hours: number): Order[] =>
      orders
        .all()
        .filter((each) => each.status === 'cancelled' && each.rejection?.tries && each.placedAt >= time - hours * HOUR)
        .map(orderRecord),

    /** Cancels what the bots have placed and closes what they hold. Tells how many positions that were. */
    endAutomatic(): number {
      for (const order of orders.waiting()) if (order.source === 'AUTO') end(order, 'cancelled');
      const held = book.positions().filter(({ source }) => source === 'AUTO');
      for (const position of held) closeNow(position, position.quantity, 'EMERGENCY_CLOSE');
      return held.length;
    },

    /** Whether somebody trades the pair by hand. */
    isTradedByHand: (pair: Pair, exchange: string): boolean =>
      [...book.positions(), ...orders.waiting()].some(
        (each) => each.pair === pair && each.wallet.exchange === exchange && each.source === 'MANUAL',
      ),
  };
}
