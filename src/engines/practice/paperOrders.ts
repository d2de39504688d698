import { type Direction, toDecimalText } from '#records/units';
import { NO_PRICE, nextPaperId, type PaperAccount, type PaperOrder, type PaperResult, refuse } from './paperAccount';
import { freeMargin, paperMargin } from './paperMargin';
import { fillPaperOrder } from './paperPosition';
import { isBetter, isWorse } from './priceSides';

export interface PaperOrderRequest extends Pick<PaperOrder, 'side' | 'type' | 'qty' | 'leverage'> {
  readonly price?: number | null;
  readonly sl?: number | null;
  readonly tp?: number | null;
  readonly bar: number;
  readonly hargaSekarang: number;
}

/** What is wrong with the exits of an order that enters at this price. */
function exitFault(side: Direction, entry: number, sl: number | null, tp: number | null): string | null {
  const [slSide, tpSide] = side === 'long' ? ['BAWAH', 'ATAS'] : ['ATAS', 'BAWAH'];
  if (sl !== null && !isWorse(side, sl, entry)) return `SL ${side} harus DI ${slSide} harga masuk`;
  if (tp !== null && !isBetter(side, tp, entry)) return `TP ${side} harus DI ${tpSide} harga masuk`;
  return null;
}

export function placePaperOrder(account: PaperAccount, request: PaperOrderRequest): PaperResult {
  const { side, type, qty, leverage, price = null, sl = null, tp = null, bar, hargaSekarang } = request;
  if (!(qty > 0)) return refuse('Jumlah harus lebih dari 0.');
  if (!(leverage > 0)) return refuse('Leverage harus lebih dari 0.');
  const entry = type === 'market' ? hargaSekarang : (price ?? 0);
  if (!(entry > 0)) return type === 'market' ? NO_PRICE : refuse('Order limit/stop butuh harga.');
  if (account.position && account.position.side !== side) {
    return refuse('Masih ada posisi arah sebaliknya. Tutup dulu atau pakai Balik arah.');
  }
  const fault = exitFault(side, entry, sl, tp);
  if (fault) return refuse(`${fault}.`);
  const needed = paperMargin(qty, entry, leverage);
  const free = freeMargin(account, hargaSekarang);
  if (needed > free)
    return refuse(`Margin kurang. Butuh ${toDecimalText(needed, 2)}, bebas ${toDecimalText(free, 2)}.`);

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

/** Runs the change on a pending order and refuses any other. */
function withPendingOrder(
  { orders }: PaperAccount,
  id: string,
  change: (order: PaperOrder) => string | null,
): PaperResult {
  const order = orders.find((candidate) => candidate.id === id);
  if (!order) return refuse('Order tidak ditemukan.');
  if (order.status !== 'pending') return refuse(`Order sudah ${order.status}.`);
  const fault = change(order);
  return fault === null ? { ok: true, order } : refuse(fault);
}

export const cancelPaperOrder = (account: PaperAccount, id: string): PaperResult =>
  withPendingOrder(account, id, (order) => {
    order.status = 'cancelled';
    return null;
  });

/** A limit order waits on the side where the entry is better than now, a stop order on the other. */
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
      const isBelow = (side === 'long') === (type === 'limit');
      return `Order ${type} ${side} harus ${isBelow ? 'di BAWAH' : 'di ATAS'} harga sekarang.`;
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
    if (order.price === null || !(order.price > 0)) return 'Order ini ga punya harga masuk.';
    const fault = exitFault(order.side, order.price, sl, tp);
    if (fault) return `${fault} order.`;
    order.sl = sl;
    order.tp = tp;
    return null;
  });
