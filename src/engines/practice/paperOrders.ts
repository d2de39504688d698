/*
 * Accepts new orders for a paper account and cancels, moves or sets exits on those still pending,
 * changing the account in place. A new order passes its checks before anything is written, then
 * joins the account's list; a market order goes straight on to be filled. Later changes share one
 * lookup that lets only pending orders through. Problems come back as refusals with a text key,
 * not as exceptions.
 */
import { type Direction, toDecimalText } from '#records/units';
import { NO_PRICE, nextPaperId, type PaperAccount, type PaperOrder, type PaperResult, refuse } from './paperAccount';
import { freeMargin, paperMargin } from './paperMargin';
import { fillPaperOrder } from './paperPosition';
import { isBetter, isWorse } from './priceSides';

/**
 * Leaving out `price`, `sl` or `tp` means the same as null. A price given with a market order is
 * ignored.
 */
export interface PaperOrderRequest extends Pick<PaperOrder, 'side' | 'type' | 'qty' | 'leverage'> {
  readonly price?: number | null;
  readonly sl?: number | null;
  readonly tp?: number | null;
  readonly bar: number;
  readonly hargaSekarang: number;
}

/** Text keys for an exit that has to be below the entry, and for one that has to be above it. */
const OF_ENTRY = ['replayPaper.tolakExitBawah', 'replayPaper.tolakExitAtas'] as const;
const OF_WAITING = ['replayPaper.tolakExitOrderBawah', 'replayPaper.tolakExitOrderAtas'] as const;

/** Refusal of a stop loss or take profit on the wrong side of the entry price; null if both are right. */
function exitFault(
  arah: Direction,
  entry: number,
  { sl, tp }: Pick<PaperOrder, 'sl' | 'tp'>,
  [below, above]: typeof OF_ENTRY | typeof OF_WAITING,
): PaperResult | null {
  // A long's stop belongs below the entry and its target above, so a short takes the two texts in
  // swapped order.
  const [slText, tpText] = arah === 'long' ? [below, above] : [above, below];
  if (sl !== null && !isWorse(arah, sl, entry)) return refuse(slText, { garis: 'SL', arah });
  if (tp !== null && !isBetter(arah, tp, entry)) return refuse(tpText, { garis: 'TP', arah });
  return null;
}

export function placePaperOrder(account: PaperAccount, request: PaperOrderRequest): PaperResult {
  const { side, type, qty, leverage, price = null, sl = null, tp = null, bar, hargaSekarang } = request;
  // Written as a negated comparison so that NaN is refused along with 0 and negative amounts; `qty
  // <= 0` would let NaN through.
  if (!(qty > 0)) return refuse('replayPaper.tolakJumlah');
  if (!(leverage > 0)) return refuse('replayPaper.tolakLeverage');
  // A limit or stop order without a price becomes 0 here, which the next check refuses.
  const entry = type === 'market' ? hargaSekarang : (price ?? 0);
  if (!(entry > 0)) return type === 'market' ? NO_PRICE : refuse('replayPaper.tolakHargaOrder');
  if (account.position && account.position.side !== side) {
    return refuse('replayPaper.tolakBerlawanan');
  }
  const fault = exitFault(side, entry, { sl, tp }, OF_ENTRY);
  if (fault) return fault;
  const needed = paperMargin(qty, entry, leverage);
  const free = freeMargin(account, hargaSekarang);
  // The margin needed is worked out at the order's own entry price, the free margin at the current
  // price. An order that needs exactly what is free passes.
  if (needed > free)
    return refuse('replayPaper.tolakMargin', { butuh: toDecimalText(needed, 2), bebas: toDecimalText(free, 2) });

  const order: PaperOrder = {
    id: nextPaperId(account, 'o'),
    side,
    type,
    qty,
    price: type === 'market' ? null : price,
    sl,
    tp,
    leverage,
    status: 'pending',
    createdBar: bar,
    filledBar: null,
    filledPrice: null,
    reason: null,
  };
  account.orders.push(order);
  if (type === 'market') fillPaperOrder(account, order, hargaSekarang, bar);
  return { ok: true, order };
}

/** Applies `change` to a pending order. Finished and unknown orders are refused. */
function withPendingOrder(
  { orders }: PaperAccount,
  id: string,
  change: (order: PaperOrder) => PaperResult | null,
): PaperResult {
  const order = orders.find((candidate) => candidate.id === id);
  if (!order) return refuse('replayPaper.tolakOrderHilang');
  if (order.status !== 'pending') return refuse('replayPaper.tolakOrderSelesai', { status: order.status });
  // A null from `change` means it succeeded, so callbacks only return something when they refuse.
  return change(order) ?? { ok: true, order };
}

export const cancelPaperOrder = (account: PaperAccount, id: string): PaperResult =>
  withPendingOrder(account, id, (order) => {
    order.status = 'cancelled';
    return null;
  });

/**
 * Whether a pending order may move to `newPrice`. A long's limit order stays below the current price, its stop order
 * above; a short's the other way round.
 */
export function isValidOrderMove(
  side: Direction,
  type: PaperOrder['type'],
  newPrice: number,
  currentPrice: number,
): boolean {
  if (!(newPrice > 0 && currentPrice > 0)) return false;
  if (type === 'market') return true;
  return type === 'limit' ? isWorse(side, newPrice, currentPrice) : isBetter(side, newPrice, currentPrice);
}

export const movePaperOrder = (account: PaperAccount, id: string, price: number, currentPrice: number): PaperResult =>
  withPendingOrder(account, id, (order) => {
    const { side, type } = order;
    if (!isValidOrderMove(side, type, price, currentPrice)) {
      // True for a long limit and a short stop, which belong below the current price; false for a
      // long stop and a short limit. It only chooses the text.
      const isBelow = (side === 'long') === (type === 'limit');
      return refuse(isBelow ? 'replayPaper.tolakGeserBawah' : 'replayPaper.tolakGeserAtas', { tipe: type, arah: side });
    }
    order.price = price;
    return null;
  });

export const setPaperOrderSlTp = (
  account: PaperAccount,
  id: string,
  sl: number | null,
  tp: number | null,
): PaperResult =>
  withPendingOrder(account, id, (order) => {
    // Exits are judged against the order's own price, so an order without one cannot take them.
    if (order.price === null || !(order.price > 0)) return refuse('replayPaper.tolakOrderTanpaHarga');
    const fault = exitFault(order.side, order.price, { sl, tp }, OF_WAITING);
    // Both exits are checked before either is stored; otherwise a bad target could leave a new
    // stop behind.
    if (fault) return fault;
    order.sl = sl;
    order.tp = tp;
    return null;
  });
