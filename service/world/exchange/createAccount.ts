import BigNumber from 'bignumber.js';
import { HOUR } from '#base/durations';
import type { Order, OrderDraft, OrderPreview, OrderRequest, Position, SlTpPatch, TradeSource } from '#records/trading';
import { opposite, type UnixSeconds } from '#records/units';
import type { ZonePatch } from '#records/zones';
import { Refusal, refuse } from '#service/http';
import { pairNamed } from '#service/prices/pairs';
import { readAmount, readOptionalAmount } from '#service/readAmount';
import type { Words } from '#service/words';
import type { Bot, DcaSettings, GridSettings } from '#service/world/bots/Bot';
import type { BotDesk } from '#service/world/bots/BotDesk';
import { checkLeverage } from '#service/world/bots/checkDeploy';
import { SOURCES } from '#service/world/bots/createBotTrader';
import { isWanted } from '#service/world/isWanted';
import type { CloseReason } from './ClosedTrade';
import { checkConflict } from './checkConflict';
import { createCapital } from './createCapital';
import { createExecution, type ExecutionOptions } from './createExecution';
import { createWallets } from './createWallets';
import {
  isOrdered,
  marginOf,
  type OpenPosition,
  type OrderedPosition,
  positionRecord,
  profitAt,
  type TradeContext,
  type Wallet,
} from './OpenPosition';
import {
  checkExits,
  checkSize,
  costOf,
  isDueAtOnce,
  limitOnStep,
  maxLeverage,
  type OrderTerms,
  readRestSeconds,
  readTargets,
  readTerms,
  rejected,
  TAKER_FEE,
} from './orderTerms';
import { orderRecord, type PlacedOrder, type Rejection } from './PlacedOrder';
import { averageEntry, isJoinedBy, joinedStop, positionFrom } from './positionFrom';
import { previewOrder } from './previewOrder';
import { type OwnLimits, tradingBrake } from './tradingBrake';
import type { WalletKey } from './walletKeys';

export interface AccountOptions extends ExecutionOptions {
  readonly keys: () => readonly WalletKey[];
  /** Seconds until a market order is filled. */
  readonly fillSeconds: () => number;
  readonly checkAllowed: () => void;
  readonly limits: () => OwnLimits;
}

/** Details of an order that other parts of the service can set, and clients can't. */
export interface OrderOrigin {
  readonly source?: TradeSource;
  /** Several take profits, each for an equal share. If missing, `tp_price` counts. */
  readonly targets?: readonly string[];
  readonly method?: string;
  readonly setup?: string;
  readonly tags?: readonly string[];
  /** Makes it a trigger order, which waits until the price breaks through its level. */
  readonly isTrigger?: boolean;
  readonly market?: TradeContext;
  /** Time of the decision, if it has waited since. */
  readonly decidedAt?: UnixSeconds;
  /** Time at which the targets were changed since. */
  readonly targetsSince?: UnixSeconds;
}

export type Account = ReturnType<typeof createAccount>;

/** A user's trading account: wallets, orders, positions and bots. */
export function createAccount({ fillSeconds, ...options }: AccountOptions) {
  const execution = createExecution(options);
  const { book, orders, bots, now, newId, priceOf, marketPrice, markOf, advance, end, close, state } = execution;
  const { keys, tell, limits, checkAllowed } = options;
  const answers = new Map<string, { readonly id: string }>();
  const wallets = createWallets({ keys, book, orders, bots, now, freeOf: (wallet) => freeOf(wallet) });
  wallets.follow();

  // Who trades

  /** Positions that came from orders, not from grid or DCA bots. */
  const positions = () => book.positions().filter(isOrdered);

  /** Everything that occupies a pair. A bot that waits for its price counts too, although it holds nothing. */
  const activities = () => [...positions(), ...orders.waiting(), ...bots.active()];

  const checkFree = ({ kind, pair, wallet }: GridSettings | DcaSettings): void =>
    checkConflict({ pair, wallet, source: SOURCES[kind] }, wallets.open(), activities());

  // Orders

  /** Balance that new orders of a wallet can use, once the orders in `gone` are cancelled. */
  function freeOf(wallet: Wallet, gone: readonly PlacedOrder[] = []): BigNumber {
    const free = execution.freeOf(wallet, gone).minus(bots.claimedIn(wallet)).minus(execution.reserveOf(wallet));
    return BigNumber.max(free, 0).dp(2, BigNumber.ROUND_DOWN);
  }

  const positionJoinedBy = (order: Parameters<typeof isJoinedBy>[1]) =>
    book.positions().find((each) => isJoinedBy(each, order));

  /**
   * Balance that an order can use. A lower leverage also applies to the position that the order joins, and raises its
   * margin. Orders with a `decidedAt`, signals and zones that have waited, ignore that margin.
   */
  function freeFor(
    order: Pick<PlacedOrder, 'pair' | 'wallet' | 'source' | 'direction' | 'leverage'> & Pick<OrderOrigin, 'decidedAt'>,
    gone?: readonly PlacedOrder[],
  ): BigNumber {
    const free = freeOf(order.wallet, gone);
    const joined = positionJoinedBy(order);
    if (!joined || order.decidedAt !== undefined) return free;
    const added = marginOf({ ...joined, leverage: order.leverage }).minus(marginOf(joined));
    return BigNumber.max(free.minus(BigNumber.max(added, 0)), 0);
  }

  /**
   * Refuses what the exchange would refuse, and returns the order's first status. A limit beyond the market doesn't
   * rest: it is filled at once, at the market price. An order that is changed may keep the leverage and the cost that it
   * had `before`.
   */
  function admit(
    terms: OrderTerms & Pick<PlacedOrder, 'wallet' | 'source' | 'decidedAt'>,
    free: BigNumber,
    { isAutoSized = false, before }: { readonly isAutoSized?: boolean; readonly before?: PlacedOrder } = {},
  ): Pick<PlacedOrder, 'status' | 'dueAt'> {
    const { pair, price, wallet } = terms;
    const market = priceOf(pair);
    if (price && limitOnStep(price, terms).isZero())
      throw rejected({
        id: 'Harga di bawah harga terkecil di exchange.',
        en: 'The price is below the lowest one on the exchange.',
      });
    const isAtOnce = isDueAtOnce(terms, market);
    const entry = isAtOnce || !price ? market : price;
    checkExits(terms, entry);
    const joined = positionJoinedBy(terms);
    const stop = joined && joinedStop(joined, terms);
    const isBacked = before?.price && !before.rejection;
    checkSize(terms, entry, {
      equity: book.equityOf(wallet, now()),
      free: isBacked ? BigNumber.max(free, costOf(before, before.price)) : free,
      average: joined ? averageEntry(joined, terms.quantity, entry) : entry,
      held: BigNumber.max(joined && stop ? profitAt({ ...joined, entry: market }, stop).negated() : 0, 0),
      isAutoSized,
      maxLeverage: Math.max(maxLeverage(pair, limits().risk.safety_max_leverage), before?.leverage ?? 0),
    });
    // Even a limit that is filled at once is pending for a moment, because clients look for it among the pending
    // orders.
    return { status: price ? 'pending' : 'submitted', dueAt: isAtOnce ? now() + fillSeconds() : null };
  }

  function place(request: Omit<OrderRequest, 'source'>, origin: OrderOrigin = {}): { readonly id: string } {
    const { source = 'MANUAL', targets, setup, tags, market, decidedAt = now(), targetsSince = decidedAt } = origin;
    const method = origin.method ?? (source === 'AUTO' ? 'auto_scanner' : 'web');
    const read = readTerms(request, targets);
    const terms: OrderTerms = origin.isTrigger ? { ...read, type: 'trigger' } : read;
    const { client_order_id: clientId } = request;
    const answered = clientId && answers.get(clientId);
    if (answered) return answered;

    checkAllowed();
    if (!terms.stop) throw refuse(400, 'SL_REQUIRED', { id: 'Stop loss wajib diisi.', en: 'A stop loss is required.' });
    const wallet = wallets.for(String(request.exchange).toLowerCase(), source);
    const wanted = { ...terms, wallet, source };
    checkConflict(wanted, wallets.open(), activities());
    const isAdding = positionJoinedBy(wanted) !== undefined;
    const brake = tradingBrake(book, now(), limits(), { source, wallet, isAdding, sent: orders.sent() });
    if (brake) throw rejected(brake);
    const isLimit = terms.type === 'limit';
    // A new limit replaces the older ones for the pair from the same source, on whatever exchange they rest.
    const replaced = orders
      .pending()
      .filter(
        (each) => isLimit && each.type === 'limit' && each.pair.symbol === terms.pair.symbol && each.source === source,
      );
    const free = freeFor({ ...wanted, decidedAt: origin.decidedAt }, replaced);
    const restSeconds = isLimit ? readRestSeconds(request.expire_hours) : null;
    const order: PlacedOrder = {
      ...wanted,
      ...admit({ ...wanted, decidedAt }, free, { isAutoSized: request.risk_auto_mode === true }),
      id: newId(),
      plan: {
        entryMethod: method,
        setup: setup ?? null,
        timeframe: typeof request.tf === 'string' ? request.tf : null,
        playbookId: typeof request.playbook_id === 'string' ? request.playbook_id : null,
        tags: tags ?? [],
        ...(market && { market }),
      },
      placedAt: now(),
      decidedAt,
      targetsSince,
      expiresAt: restSeconds && now() + restSeconds,
      fillPrice: null,
      rejection: null,
      isWithdrawn: false,
    };
    for (const each of replaced) end(each, 'cancelled');
    orders.add(order);
    const answer = { id: order.id };
    if (clientId) answers.set(clientId, answer);
    tell({ type: 'trade.lifecycle.placed' });
    advance(now());
    return answer;
  }

  // Positions

  function knownPosition(id: string): OrderedPosition {
    const position = positions().find((each) => each.id === id);
    if (!position) throw new Refusal(409, 'ZERO_POSITION');
    return position;
  }

  function closeNow(position: OpenPosition, quantity: BigNumber, reason: CloseReason): void {
    const price = marketPrice(position.pair, opposite(position.direction));
    close(position, { quantity, price, reason, feeRate: TAKER_FEE });
  }

  function protect(position: OrderedPosition, changes: Partial<OrderedPosition>): Position {
    const changed = { ...position, ...changes, ...(changes.stop && { stopSince: now() }), since: now() };
    checkExits(changed, priceOf(position.pair));
    book.replace(position, changed, now());
    // Stops and targets are orders too, so this counts as placing one.
    tell({ type: 'trade.lifecycle.placed' });
    return positionRecord(changed, markOf(position.pair));
  }

  return {
    /** Opens the wallets of new keys, then catches up with the market until `to`. */
    advance(to: UnixSeconds): void {
      wallets.follow();
      const from = now();
      advance(to);
      book.standings.follow(from, to);
    },
    /** Places an order, or refuses it like an exchange. Orders with the same `client_order_id` are placed once. */
    place,
    /** Previews an order. Nothing is refused that another price or balance could allow. */
    preview(draft: OrderDraft): OrderPreview {
      const terms = readTerms(draft);
      return previewOrder(terms, {
        market: priceOf(terms.pair),
        maxLeverage: maxLeverage(terms.pair, limits().risk.safety_max_leverage),
        isAutoSized: draft.risk_auto_mode === true,
      });
    },
    book,
    bots: {
      ...bots,
      add(settings: GridSettings | DcaSettings): Bot {
        checkFree(settings);
        return bots.add(settings);
      },
      start(id: string): Words | null {
        const bot = bots.get(id);
        checkFree(bot);
        // A bot that was only paused, or still holds something, may go on though its owner has lowered the ceiling.
        if (bot.status !== 'paused' && bot.lots.length === 0)
          checkLeverage(bot.leverage, maxLeverage(bot.pair, limits().risk.safety_max_leverage));
        return bots.start(id);
      },
    } satisfies BotDesk,
    /**
     * Refuses a signal or zone that would wait on a pair that a bot trades. Positions of the scanner don't count: they
     * may be closed in time. Webhooks don't ask: nobody would read the refusal, but a failed order is notified.
     */
    checkNoBot(symbol: unknown, exchange: string): void {
      const pair = pairNamed(String(symbol), exchange);
      checkConflict({ pair, wallet: wallets.for(exchange, 'MANUAL'), source: 'MANUAL' }, wallets.open(), bots.active());
    },
    wallets: wallets.all,
    capital: createCapital(wallets.all, now),
    freeOf: (wallet: Wallet): BigNumber => freeOf(wallet),
    freeFor,
    /** Balance that neither positions nor waiting orders bind. */
    availableOf: (wallet: Wallet): BigNumber => BigNumber.max(execution.freeOf(wallet), 0).dp(2, BigNumber.ROUND_DOWN),
    now,
    priceOf,
    state,
    walletFor: wallets.for,
    walletOn: wallets.on,
    waiting: orders.waiting,
    activities,

    /** Adds a position that was opened on the exchange itself. */
    addOrphan(deal: Pick<OpenPosition, 'wallet' | 'pair' | 'direction' | 'quantity' | 'leverage'>): void {
      const plan = { entryMethod: 'exchange', setup: null, timeframe: null, playbookId: null, tags: [] };
      const order = { ...deal, source: 'MANUAL', stop: null, targets: [], targetsSince: now(), plan } as const;
      const [id, price, equity] = [newId(), priceOf(deal.pair), book.equityOf(deal.wallet, now())];
      const position = positionFrom(order, { id, price, feeRate: TAKER_FEE, at: now(), equity });
      book.replace(null, { ...position, isOrphan: true }, now());
    },

    positions({ exchange, source }: { readonly exchange?: string; readonly source?: string }): Position[] {
      const own = wallets.all();
      return positions()
        .filter((each) => own.includes(each.wallet))
        .filter((each) => isWanted(each.wallet.exchange, exchange) && isWanted(each.source, source))
        .map((each) => positionRecord(each, markOf(each.pair)));
    },

    closePosition(id: string): void {
      const position = knownPosition(id);
      closeNow(position, position.quantity, 'MANUAL');
    },

    closePart(id: string, wanted: unknown): void {
      const position = knownPosition(id);
      const quantity = readAmount('qty', wanted).dp(position.pair.quantityDecimals, BigNumber.ROUND_DOWN);
      if (quantity.isZero())
        throw rejected({
          id: 'Jumlah yang ditutup di bawah minimum exchange.',
          en: 'The quantity to close is below the minimum of the exchange.',
        });
      if (quantity.gt(position.quantity))
        throw rejected({
          id: 'Jumlah yang ditutup melebihi posisi.',
          en: 'The quantity to close is larger than the position.',
        });
      closeNow(position, quantity, 'MANUAL');
    },

    moveToBreakEven(id: string): Position {
      const position = knownPosition(id);
      return protect(position, { stop: position.entry.dp(position.pair.priceDecimals), isAtBreakEven: true });
    },

    changeExits(id: string, { sl_price, tp_price, tp_prices }: Partial<SlTpPatch>): Position {
      const position = knownPosition(id);
      const stop = readOptionalAmount('sl_price', sl_price);
      const targets = tp_prices ?? (tp_price ? [tp_price] : null);
      return protect(position, {
        ...(stop && { stop: stop.dp(position.pair.priceDecimals), isAtBreakEven: false }),
        ...(targets && { targets: readTargets(targets, position), targetsSince: now() }),
      });
    },

    orders: orders.page,

    /**
     * Changes price, stop or targets of a resting order. Missing values stay, and the exchange checks the order again.
     */
    changeLimit(id: string, { entry, sl, tps }: Pick<ZonePatch, 'entry' | 'sl' | 'tps'>): Order {
      const order = orders.pendingWith(id);
      const onStep = (level: BigNumber | null) => level?.dp(order.pair.priceDecimals);
      const wanted = {
        price: readOptionalAmount('entry', entry) ?? order.price,
        stop: onStep(readOptionalAmount('sl', sl)) ?? order.stop,
        ...(tps && { targets: readTargets(tps, order), targetsSince: now() }),
      };
      const changed = orders.change(order, {
        ...wanted,
        ...admit({ ...order, ...wanted }, freeOf(order.wallet, [order]), { before: order }),
        rejection: null,
      });
      tell({ type: 'trade.lifecycle.placed' });
      advance(now());
      return orderRecord(changed);
    },

    cancelOrder: (id: string): Order => orderRecord(end(orders.pendingWith(id), 'cancelled')),

    /** Lets the exchange reject an order. Unless it is given up, it stays pending, as a bot would try again. */
    rejectOrder(id: string, rejection: Rejection, isGivenUp: boolean): void {
      if (isGivenUp) end(orders.pendingWith(id), 'cancelled', rejection);
      else orders.change(orders.pendingWith(id), { rejection });
    },

    /** Orders of the last `hours` that bots gave up after several attempts. */
    givenUpLimits: (hours: number): Order[] =>
      orders
        .all()
        .filter((each) => each.status === 'cancelled' && each.rejection?.tries && each.placedAt >= now() - hours * HOUR)
        .map(orderRecord),

    /** Cancels the scanner's orders and closes its positions. Returns the number of positions. */
    endAutomatic(): number {
      for (const order of orders.waiting()) if (order.source === 'AUTO') end(order, 'cancelled');
      const held = book.positions().filter(({ source }) => source === 'AUTO');
      for (const position of held) closeNow(position, position.quantity, 'EMERGENCY_CLOSE');
      return held.length;
    },
  };
}
