/*
 * Simulates the trading of one user in a single closure: the book keeps wallets and positions,
 * `orders` the orders, and `time` is the account's own clock. Orders enter through `place`;
 * `advance` then carries out whatever falls due up to a moment, earliest first, and so fills
 * orders, pays funding and ends positions. What the owner does, such as closing a position,
 * happens at the present `time`, so the clock must be advanced beforehand. Changes to orders and
 * positions are made as new objects that take the place of the old ones.
 */
import { randomUUID } from 'node:crypto';
import BigNumber from 'bignumber.js';
import type { Order, OrdersPage, Position, SlTpPatch, TradeSource } from '#records/trading';
import { toFraction, type UnixSeconds } from '#records/units';
import type { ZonePatch } from '#records/zones';
import { Refusal, refuse } from '#service/http';
import type { Band, Prices } from '#service/prices/createPrices';
import { fundingRate, nextFunding } from '#service/prices/funding';
import type { Pair } from '#service/prices/pairs';
import { readAmount, readOptionalAmount } from '#service/readAmount';
import type { CloseReason, Exit } from './ClosedTrade';
import { checkConflict } from './checkConflict';
import { createBook } from './createBook';
import type { Notice } from './createInbox';
import { liquidationPrice, type OpenPosition, positionRecord, sideOf, type Wallet } from './OpenPosition';
import {
  checkExits,
  checkSize,
  MAKER_FEE,
  type PlaceRequest,
  readTerms,
  rejected,
  sorted,
  TAKER_FEE,
} from './orderTerms';
import { orderRecord, type PlacedOrder, type Rejection } from './PlacedOrder';
import { PLAYBOOKS } from './playbooks';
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

interface OrderFilter {
  readonly status?: string;
  readonly exchange?: string;
  readonly pair?: string;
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
  // Answers by `client_order_id`, so that a repeated request gets the id of the first order
  // instead of placing a second one.
  const answers = new Map<string, { readonly id: string }>();
  // How far each order or position has been searched for a touch, and what was found. The key is
  // the object itself: a changed copy has no entry, so a new price or stop is searched afresh from
  // the present time.
  const touches = new WeakMap<OpenPosition | PlacedOrder, { until: UnixSeconds; at: UnixSeconds | null }>();
  /** Newest first. */
  let orders: readonly PlacedOrder[] = [];
  // Never goes back; every assignment takes the later of two moments.
  let time = since;
  // Must come after `book` and `time` have their values, since the function uses both.
  openWallets();

  function openWallets(): void {
    for (const { exchange, slot } of keys()) {
      // A wallet is opened once per exchange and slot. If a key disappears and comes back, its old
      // wallet is found again and no second balance is given.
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
    // A touch that was found stays valid, even if it lies after `to`; `advance` leaves it for
    // later then. Otherwise only the stretch from `known.until` to `to` is searched.
    if (known.at !== null || known.until >= to) return known.at;
    const at = prices.firstBeyond(thing.pair, band, known.until, to);
    touches.set(thing, { until: to, at });
    return at;
  }

  const exitBand = (position: OpenPosition): Band => {
    // Only the first target limits the band. Without one the winning side is open, while the
    // losing side has a limit even without a stop, because liquidation takes its place.
    const [target] = position.targets;
    const worst = worstLevel(position).toNumber();
    return position.direction === 'long'
      ? { low: worst, high: target?.toNumber() ?? Number.POSITIVE_INFINITY }
      : { low: target?.toNumber() ?? 0, high: worst };
  };

  // Offers candidates in no order of time and carries nothing out. `advance` picks one, and the
  // rest are thrown away, since what happens may change orders and positions.
  function* happenings(to: UnixSeconds): Generator<Happening> {
    const funding = nextFunding(time);
    // Once funding is paid, `nextFunding(time)` has to give a later moment, or the loop in
    // `advance` would not end.
    if (book.positions().length > 0) yield { at: funding, happen: () => payFunding(funding) };
    for (const order of orders) {
      // A submitted order is filled at its due time whatever the price is, and pays the taker fee.
      if (order.status === 'submitted') yield { at: order.dueAt ?? time, happen: () => fill(order, TAKER_FEE) };
      if (order.status !== 'pending' || !order.price) continue;
      const price = order.price.toNumber();
      // A buy limit waits for the price to come down, so its band is open above; a sell limit
      // waits for a rise.
      const band =
        order.direction === 'long' ? { low: price, high: Number.POSITIVE_INFINITY } : { low: 0, high: price };
      const at = touchOf(order, band, to);
      if (at !== null) yield { at, happen: () => fill(order, MAKER_FEE) };
      if (order.expiresAt !== null) yield { at: order.expiresAt, happen: () => end(order, 'expired') };
    }
    for (const position of book.positions()) {
      const at = touchOf(position, exitBand(position), to);
      if (at !== null) yield { at, happen: () => leave(position) };
    }
  }

  /** Lets everything happen that the market brought, up to this moment. */
  function advance(to: UnixSeconds): void {
    // Comes first so that a key added since the last call has its wallet.
    openWallets();
    for (;;) {
      let next: Happening | undefined;
      // At equal times the first candidate wins, because the comparison is strict. Funding
      // therefore precedes fills, an order is filled rather than expired, and orders precede
      // exits.
      for (const each of happenings(to)) if (each.at <= to && (!next || each.at < next.at)) next = each;
      if (!next) break;
      // A happening may be dated before the present; it is then carried out now, without turning
      // the clock back.
      time = Math.max(time, next.at);
      next.happen();
    }
    time = Math.max(time, to);
  }

  function payFunding(at: UnixSeconds): void {
    for (const position of book.positions()) {
      // The rate is asked for one second before the payment, while the period that is being paid
      // for still runs.
      const rate = toFraction(fundingRate(position.pair, at - 1));
      // Negative means paid by the position. At a price of 100, a quantity of 2 and a rate of
      // 0.0001, a long loses 0.02 and a short receives it.
      const paid = priceOf(position.pair)
        .times(position.quantity)
        .times(-sideOf(position.direction) * rate);
      book.replace(position, { ...position, funding: position.funding.plus(paid), since: at }, at);
    }
  }

  /** Ends a position, or the share that belongs to its next target, at the price that has just been reached. */
  function leave(position: OpenPosition): void {
    const { pair, direction, quantity, stop, targets } = position;
    const { low, high } = prices.between(pair, time, time);
    const worst = worstLevel(position);
    const isLong = direction === 'long';
    // The losing side is tested first. If the prices of this moment reach both the stop and a
    // target, the stop counts.
    if (isLong ? worst.gte(low) : worst.lte(high)) {
      // Where the price jumped over the stop, nobody paid the stop's price.
      const paid = isLong ? BigNumber.min(worst, high) : BigNumber.max(worst, low);
      const liquidation = liquidationPrice(position);
      // A stop doesn't help if the price jumped past liquidation as well. With liquidation at 90
      // and a paid price of 88, the position ends at 90 as liquidated.
      const isLiquidated = !stop || (isLong ? paid.lte(liquidation) : paid.gte(liquidation));
      const price = isLiquidated ? liquidation : paid;
      close(position, { quantity, price, reason: isLiquidated ? 'LIQUIDATION' : 'SL_HIT', feeRate: TAKER_FEE });
    } else {
      // Each target gets an equal part of what is still held. A quantity of 1 with three targets
      // and three decimals gives 0.333; rounding down keeps the share within the position.
      const share = quantity.div(targets.length).dp(pair.quantityDecimals, BigNumber.ROUND_DOWN);
      const price = targets[0] ?? priceOf(pair);
      // The last target takes the whole rest, including what rounding left over. A share that
      // rounds to 0 also closes everything, since an exit of nothing would leave the position
      // unchanged.
      const isLast = targets.length === 1 || share.isZero();
      close(position, { quantity: isLast ? quantity : share, price, reason: 'TP_HIT', feeRate: MAKER_FEE });
    }
  }

  // Every exit goes through here, whether by the market or by the owner, so that the book, the
  // notice and the open pages agree.
  function close(position: OpenPosition, exit: Omit<Exit, 'at'>): void {
    const trade = book.close(position, { ...exit, at: time });
    notify(tradeNotice(trade), time);
    tell({ type: 'trade.lifecycle.closed' });
  }

  // Orders

  function change(order: PlacedOrder, changes: Partial<PlacedOrder>): PlacedOrder {
    const changed = { ...order, ...changes };
    // The order is found by identity. Callers must go on with the returned copy, because a change
    // made with an outdated object would not reach the list.
    orders = orders.map((each) => (each === order ? changed : each));
    return changed;
  }

  function end(order: PlacedOrder, status: 'cancelled' | 'expired', rejection: Rejection | null = null): PlacedOrder {
    const ended = change(order, { status, rejection });
    tell({ type: 'trade.lifecycle.closed' });
    return ended;
  }

  function fill(order: PlacedOrder, feeRate: number): void {
    // A resting limit gets its own price, everything else the market price of this moment.
    const price = feeRate === MAKER_FEE && order.price ? order.price : priceOf(order.pair);
    const filled = change(order, { status: 'filled', fillPrice: price });
    const { pair, wallet, source, direction, quantity, leverage, stop, targets, plan } = filled;
    // Fees are kept as negative amounts, so they can be added to a result.
    const fees = price.times(quantity).times(-feeRate);
    // A fill joins a position only if the source matches too. What bots hold therefore stays apart
    // from manual positions in the same pair and wallet.
    const held = book
      .positions()
      .find(
        (each) =>
          each.pair === pair && each.wallet === wallet && each.source === source && each.direction === direction,
      );
    if (held) {
      const whole = held.quantity.plus(quantity);
      // The new entry is the average weighted by quantity: 1 at 100 and 3 at 104 make 412 / 4 =
      // 103.
      const value = held.entry.times(held.quantity).plus(price.times(quantity));
      // The newer order decides the leverage, but its stop and targets replace the old ones only
      // if it has any.
      const joined = {
        ...held,
        quantity: whole,
        entry: value.div(whole).dp(pair.priceDecimals + 6),
        leverage,
        stop: stop ?? held.stop,
        targets: targets.length > 0 ? targets : held.targets,
        fees: held.fees.plus(fees),
        since: time,
      };
      book.replace(held, joined, time);
    } else {
      // Read before the position enters the book, so the plan records the equity as it was before
      // this trade.
      const equity = book.equityOf(wallet, time);
      const opened = {
        id: randomUUID(),
        pair,
        wallet,
        source,
        direction,
        quantity,
        entry: price,
        leverage,
        stop,
        targets,
      };
      const fresh = { openedAt: time, since: time, fees, funding: new BigNumber(0), targetsReached: 0 };
      book.replace(null, { ...opened, ...fresh, plan: { ...plan, stop, targets, equity }, isAtBreakEven: false }, time);
    }
    notify(tradeNotice(filled), time);
    tell({ type: 'trade.lifecycle.filled' });
  }

  /** What resting and submitted orders will bind. */
  const reservedOf = (wallet: Wallet): BigNumber =>
    BigNumber.sum(
      0,
      ...orders
        .filter((each) => each.wallet === wallet && (each.status === 'pending' || each.status === 'submitted'))
        .map(({ price, pair, quantity, leverage }) => (price ?? priceOf(pair)).times(quantity).div(leverage)),
    );

  // Rounded down to two decimals, so that no more is offered than is there, and never below 0.
  const freeOf = (wallet: Wallet): BigNumber =>
    BigNumber.max(book.availableOf(wallet, time).minus(reservedOf(wallet)), 0).dp(2, BigNumber.ROUND_DOWN);

  function walletFor(exchange: string, source: string): Wallet {
    const own = wallets().filter((each) => each.exchange === exchange);
    // Automatic orders prefer the 'bot' slot and others the 'manual' one. If that slot has no key,
    // the first wallet on the exchange is used.
    const wallet = own.find(({ slot }) => slot === (source === 'AUTO' ? 'bot' : 'manual')) ?? own[0];
    if (!wallet) throw refuse(400, 'NO_API_KEY', `Belum ada API key untuk ${exchange}.`);
    return wallet;
  }

  function place(request: PlaceRequest): { readonly id: string } {
    const terms = readTerms(request);
    const { source, client_order_id: clientId } = request;
    const answered = clientId && answers.get(clientId);
    // Stands before the checks on trading and size, so a repeated request gets its answer even if
    // a new order would now be refused.
    if (answered) return answered;

    checkAllowed(source);
    if (!terms.stop) throw refuse(400, 'SL_REQUIRED', 'Stop loss wajib diisi.');
    const wallet = walletFor(String(request.exchange).toLowerCase(), source);
    checkConflict({ ...terms, wallet, source }, wallets(), [...book.positions(), ...resting()]);
    const market = priceOf(terms.pair);
    // A limit on the far side of the market is carried out at once, at the market's price.
    const isAtOnce = !terms.price || terms.price.minus(market).times(sideOf(terms.direction)).gte(0);
    const entry = isAtOnce ? market : (terms.price ?? market);
    checkExits(terms, entry);
    // A new limit takes the place of the waiting ones for the same pair and source, unless it is
    // to join them.
    const replaced = terms.type === 'limit' && !request.joins_others ? ownLimits(terms.pair, source) : [];
    // All replaced orders are cancelled, but only those in the same wallet free margin that this
    // order can use.
    const given = replaced.filter((each) => each.wallet === wallet);
    const freed = BigNumber.sum(
      0,
      ...given.map((each) => (each.price ?? entry).times(each.quantity).div(each.leverage)),
    );
    checkSize(terms, entry, {
      equity: book.equityOf(wallet, time),
      free: freeOf(wallet).plus(freed),
      isAutoSized: request.risk_auto_mode === true,
    });

    // Cancelling waits until every check has passed, so a refused order leaves the earlier limits
    // in place.
    for (const each of replaced) end(each, 'cancelled');
    // A missing value becomes NaN, which is not above 0, so the order has no expiry.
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
    // New orders go to the front; paging in `orders` relies on this sequence.
    orders = [order, ...orders];
    const answer = { id: order.id };
    if (clientId) answers.set(clientId, answer);
    tell({ type: 'trade.lifecycle.placed' });
    // Fills an order that is due at once, as when `fillSeconds` returns 0, before the answer goes
    // out.
    advance(time);
    return answer;
  }

  const resting = () => orders.filter(({ status }) => status === 'pending' || status === 'submitted');

  const ownLimits = (pair: Pair, source: string) =>
    orders.filter((each) => each.status === 'pending' && each.pair === pair && each.source === source);

  function knownOrder(id: string): PlacedOrder {
    const order = orders.find((each) => each.id === id);
    if (!order) throw refuse(404, 'ORDER_NOT_FOUND', 'Order tidak ditemukan.');
    return order;
  }

  function openOrder(id: string): PlacedOrder {
    const order = knownOrder(id);
    // A submitted order is refused here as well, since it is already on its way to being filled.
    if (order.status !== 'pending') throw refuse(409, 'ORDER_NOT_OPEN', 'Order ini sudah tidak aktif.');
    return order;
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
    // Exits are checked against the present price, not the entry, so a stop may lie in profit. If
    // the check throws, the position stays as it was.
    checkExits(changed, priceOf(position.pair));
    book.replace(position, changed, time);
    return positionRecord(changed, priceOf(position.pair));
  }

  return {
    advance,
    /** Takes an order in, or refuses it as an exchange does. One with the same `client_order_id` is placed once. */
    place,
    book,
    wallets,
    freeOf,
    // A function, because a plain property would keep the time at which the account was created.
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
      // Rounding down comes before the checks: 0.0129 with three decimals closes 0.012, and an
      // amount below the smallest step is refused as 0.
      const quantity = readAmount('qty', wanted).dp(position.pair.quantityDecimals, BigNumber.ROUND_DOWN);
      if (quantity.isZero()) throw rejected('Jumlah yang ditutup di bawah minimum exchange.');
      if (quantity.gt(position.quantity)) throw rejected('Jumlah yang ditutup melebihi posisi.');
      closeNow(position, quantity, 'MANUAL');
    },

    moveToBreakEven(id: string): Position {
      const position = knownPosition(id);
      // The entry may have more decimals than the pair's prices after fills were joined, so it is
      // rounded to a price that can be set.
      return protect(position, { stop: position.entry.dp(position.pair.priceDecimals), isAtBreakEven: true });
    },

    changeExits(id: string, patch: Partial<SlTpPatch> | null | undefined): Position {
      const position = knownPosition(id);
      const onStep = (level: BigNumber) => level.dp(position.pair.priceDecimals);
      const stop = readOptionalAmount('sl_price', patch?.sl_price);
      // The list goes before the single target. If neither is sent, or the list is empty, the
      // present targets stay.
      const wanted = patch?.tp_prices ?? (patch?.tp_price ? [patch.tp_price] : []);
      const targets = wanted.map((each) => onStep(readAmount('tp_prices', each)));
      return protect(position, {
        ...(stop && { stop: onStep(stop), isAtBreakEven: false }),
        ...(targets.length > 0 && { targets: sorted(targets, position.direction) }),
      });
    },

    /** A page of orders; `cursor` is the last order of the page before. */
    orders({ status, exchange, pair }: OrderFilter, limit: number, cursor?: string): OrdersPage {
      // The cursor is looked up in the whole list before filtering, so paging goes on even if that
      // order no longer matches the filter. An unknown id is refused.
      const older = cursor ? orders.slice(orders.indexOf(knownOrder(cursor)) + 1) : orders;
      const wanted = older.filter(
        (each) =>
          isWanted(each.status, status) && isWanted(each.wallet.exchange, exchange) && isWanted(each.pair.symbol, pair),
      );
      const data = wanted.slice(0, limit).map(orderRecord);
      return { data, cursor_next: wanted.length > limit ? (data.at(-1)?.id ?? null) : null };
    },

    /** Moves a resting limit, its stop or its targets. What is not sent stays. */
    changeLimit(id: string, { entry, sl, tps }: Pick<ZonePatch, 'entry' | 'sl' | 'tps'>): Order {
      const order = openOrder(id);
      const onStep = (level: BigNumber | null) => level?.dp(order.pair.priceDecimals) ?? null;
      // An empty list removes the targets, while a missing one keeps them.
      const targets = tps?.flatMap((each) => onStep(readAmount('tps', each)) ?? []);
      const price = onStep(readOptionalAmount('entry', entry)) ?? order.price;
      const stop = onStep(readOptionalAmount('sl', sl)) ?? order.stop;
      const wanted = { price, stop, targets: targets ? sorted(targets, order.direction) : order.targets };
      // The exits are measured from the limit's own price, because that will be the entry.
      if (price) checkExits({ ...order, ...wanted }, price);
      return orderRecord(change(order, wanted));
    },

    cancelOrder: (id: string): Order => orderRecord(end(openOrder(id), 'cancelled')),

    /** The exchange does not take the order: a bot tries again, or it is given up. */
    rejectOrder(id: string, rejection: Rejection, isGivenUp: boolean): void {
      // A given-up order is cancelled with its reason. Otherwise it stays pending and can still be
      // filled, with the rejection noted on it.
      if (isGivenUp) end(openOrder(id), 'cancelled', rejection);
      else change(openOrder(id), { rejection });
    },

    /** What bots gave up placing within these last hours. */
    givenUpLimits: (hours: number): Order[] =>
      orders
        .filter((each) => each.status === 'cancelled' && each.rejection?.tries && each.placedAt >= time - hours * HOUR)
        .map(orderRecord),

    /** Cancels what the bots have placed and closes what they hold. Tells how many positions that were. */
    endAutomatic(): number {
      for (const order of orders.filter((each) => each.status === 'pending' && each.source === 'AUTO')) {
        end(order, 'cancelled');
      }
      // The list is taken before anything is closed, so its length still gives the number
      // afterwards.
      const held = book.positions().filter(({ source }) => source === 'AUTO');
      for (const position of held) closeNow(position, position.quantity, 'EMERGENCY_CLOSE');
      return held.length;
    },

    /** Whether somebody trades the pair by hand. */
    isTradedByHand: (pair: Pair, exchange: string): boolean =>
      [...book.positions(), ...resting()].some(
        (each) => each.pair === pair && each.wallet.exchange === exchange && each.source === 'MANUAL',
      ),
  };
}

/** The level on the losing side that comes first: the stop, or liquidation. */
function worstLevel(position: OpenPosition): BigNumber {
  const liquidation = liquidationPrice(position);
  if (!position.stop) return liquidation;
  // For a long the higher level is reached first: with liquidation at 91, a stop at 95 counts, but
  // a stop at 88 gives 91. For a short the lower one comes first.
  return position.direction === 'long'
    ? BigNumber.max(position.stop, liquidation)
    : BigNumber.min(position.stop, liquidation);
}

/** An absent or empty wish takes everything. */
const isWanted = (value: string, wanted?: string) => !wanted || value.toLowerCase() === wanted.toLowerCase();
