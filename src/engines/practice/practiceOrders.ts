/*
 * Handles the life of a practice order up to its fill: accepting it, moving it, setting its exits
 * and cancelling it. Accepting runs from cheap input checks to the margin check and only then
 * touches the account, so a refusal leaves no trace. Market orders are filled within the same
 * call, while limit and stop orders wait in the list as pending. Each later change looks its order
 * up by id and is refused once that order is finished.
 */
import { type Direction, toDecimalText } from '#records/units';
import {
  NO_PRICE,
  nextPracticeId,
  type PracticeAccount,
  type PracticeOrder,
  type PracticeResult,
  refuse,
} from './practiceAccount';
import { freeMargin, practiceMargin } from './practiceMargin';
import { fillPracticeOrder } from './practicePosition';
import { isBetter, isWorse } from './priceSides';

export interface PracticeOrderRequest extends Pick<PracticeOrder, 'side' | 'type' | 'qty' | 'leverage'> {
  readonly price?: number | null;
  readonly sl?: number | null;
  readonly tp?: number | null;
  readonly bar: number;
  readonly marketPrice: number;
}

/** Text keys for an exit that has to be below the entry, and for one that has to be above it. */
const OF_ENTRY = ['replayPaper.tolakExitBawah', 'replayPaper.tolakExitAtas'] as const;
/**
 * These are for exits set on a waiting order, whose messages refer to the order's entry price.
 */
const OF_WAITING = ['replayPaper.tolakExitOrderBawah', 'replayPaper.tolakExitOrderAtas'] as const;

/** Refusal of a stop loss or take profit on the wrong side of the entry price; null if both are right. */
function exitFault(
  side: Direction,
  entry: number,
  { sl, tp }: Pick<PracticeOrder, 'sl' | 'tp'>,
  [below, above]: typeof OF_ENTRY | typeof OF_WAITING,
): PracticeResult | null {
  const [slText, tpText] = side === 'long' ? [below, above] : [above, below];
  // The comparison is strict: for an entry of 100, a long's stop at 100 is refused and one at 99
  // passes.
  if (sl !== null && !isWorse(side, sl, entry)) return refuse(slText, { garis: 'SL', arah: side });
  if (tp !== null && !isBetter(side, tp, entry)) return refuse(tpText, { garis: 'TP', arah: side });
  return null;
}

export function acceptPracticeOrder(account: PracticeAccount, request: PracticeOrderRequest): PracticeResult {
  const { side, type, qty, leverage, price = null, sl = null, tp = null, bar, marketPrice } = request;
  if (!(qty > 0)) return refuse('replayPaper.tolakJumlah');
  if (!(leverage > 0)) return refuse('replayPaper.tolakLeverage');
  // The entry is the price the order is expected to fill at; the exit and margin checks below both
  // rely on it.
  const entry = type === 'market' ? marketPrice : (price ?? 0);
  if (!(entry > 0)) return type === 'market' ? NO_PRICE : refuse('replayPaper.tolakHargaOrder');
  // An order against the open position is refused outright, so orders never reduce or reverse a
  // position here. One on the same side may add to it.
  if (account.position && account.position.side !== side) {
    return refuse('replayPaper.tolakBerlawanan');
  }
  const fault = exitFault(side, entry, { sl, tp }, OF_ENTRY);
  if (fault) return fault;
  const needed = practiceMargin(qty, entry, leverage);
  const free = freeMargin(account, marketPrice);
  // For example, 2,000 at 100 with leverage 10 needs 20,000, which a fresh account with 10,000
  // cannot cover.
  if (needed > free)
    return refuse('replayPaper.tolakMargin', { butuh: toDecimalText(needed, 2), bebas: toDecimalText(free, 2) });

  // The id is drawn only after the last check, because drawing it raises the account's count.
  const order: PracticeOrder = {
    id: nextPracticeId(account, 'o'),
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
  // The fill works on the object just listed, so the order returned below already shows its
  // outcome.
  if (type === 'market') fillPracticeOrder(account, order, marketPrice, bar);
  return { ok: true, order };
}

/** Applies `change` to a pending order. Finished and unknown orders are refused. */
function withPendingOrder(
  { orders }: PracticeAccount,
  id: string,
  change: (order: PracticeOrder) => PracticeResult | null,
): PracticeResult {
  const order = orders.find((candidate) => candidate.id === id);
  if (!order) return refuse('replayPaper.tolakOrderHilang');
  // A filled, cancelled or rejected order is final; changing one would falsify the account's
  // history.
  if (order.status !== 'pending') return refuse('replayPaper.tolakOrderSelesai', { status: order.status });
  return change(order) ?? { ok: true, order };
}

export const cancelPracticeOrder = (account: PracticeAccount, id: string): PracticeResult =>
  withPendingOrder(account, id, (order) => {
    // The order stays in the list with its new status, so its id can still be found and a second
    // cancel is refused as finished.
    order.status = 'cancelled';
    return null;
  });

/**
 * Whether a pending order may move to `newPrice`. A long's limit order stays below the current price, its stop order
 * above; a short's the other way round.
 */
export function isValidOrderMove(
  side: Direction,
  type: PracticeOrder['type'],
  newPrice: number,
  currentPrice: number,
): boolean {
  // Refuses 0 and NaN for both prices, so nothing moves while no current price is known.
  if (!(newPrice > 0 && currentPrice > 0)) return false;
  if (type === 'market') return true;
  return type === 'limit' ? isWorse(side, newPrice, currentPrice) : isBetter(side, newPrice, currentPrice);
}

export const movePracticeOrder = (
  account: PracticeAccount,
  id: string,
  price: number,
  currentPrice: number,
): PracticeResult =>
  withPendingOrder(account, id, (order) => {
    const { side, type } = order;
    if (!isValidOrderMove(side, type, price, currentPrice)) {
      // Both comparisons agree for a long limit (true, true) and a short stop (false, false), the
      // two kinds that belong below the current price.
      const isBelow = (side === 'long') === (type === 'limit');
      return refuse(isBelow ? 'replayPaper.tolakGeserBawah' : 'replayPaper.tolakGeserAtas', { tipe: type, arah: side });
    }
    // Reached only after the check, so a refused move keeps the old price.
    order.price = price;
    return null;
  });

export const setPracticeOrderSlTp = (
  account: PracticeAccount,
  id: string,
  sl: number | null,
  tp: number | null,
): PracticeResult =>
  withPendingOrder(account, id, (order) => {
    if (order.price === null || !(order.price > 0)) return refuse('replayPaper.tolakOrderTanpaHarga');
    // Setting exits replaces both, so a null here clears that exit. With an order at 90, a long's
    // stop of 91 or target of 89 is refused and neither value is stored.
    const fault = exitFault(order.side, order.price, { sl, tp }, OF_WAITING);
    if (fault) return fault;
    order.sl = sl;
    order.tp = tp;
    return null;
  });
