/*
 * Opens, enlarges, reduces and closes the one position that an account holds at a time, changing
 * the account in place. An opening fee leaves the balance at the fill and is also collected in
 * feePaid, so the final close can count it in the trade's result without charging the balance
 * twice. The functions that can refuse make all their checks before the first change, so a refusal
 * leaves the account as it was.
 */
import {
  NO_PRICE,
  nextPracticeId,
  type PracticeAccount,
  type PracticeHolding,
  type PracticeOrder,
  type PracticeResult,
  type PracticeTrade,
  refuse,
} from './practiceAccount';
import { liquidationPrice, positionPnl, practiceMargin, practiceNotional } from './practiceMargin';
import { isBetter, isWorse } from './priceSides';

const NO_POSITION = refuse('replayPaper.tolakTanpaPosisi');

type Entry = Pick<PracticeOrder, 'side' | 'qty' | 'leverage' | 'sl' | 'tp'>;

/** Takes the opening fee off the balance at once. It is part of a result only when a trade closes the position. */
function payOpeningFee(account: PracticeAccount, qty: number, price: number, isTaker: boolean): number {
  const { feeTaker, feeMaker } = account.config;
  const fee = practiceNotional(qty, price) * (isTaker ? feeTaker : feeMaker);
  account.balance -= fee;
  return fee;
}

export function openPracticePosition(
  account: PracticeAccount,
  { side, qty, leverage, sl, tp }: Entry,
  entry: number,
  bar: number,
  isTaker: boolean,
): void {
  account.position = {
    side,
    qty,
    entry,
    leverage,
    margin: practiceMargin(qty, entry, leverage),
    sl,
    tp,
    liq: liquidationPrice(side, entry, leverage, account.config.mmr),
    openedBar: bar,
    feePaid: payOpeningFee(account, qty, entry, isTaker),
  };
}

/** Adds an order to the open position, which keeps its leverage. Its exits change only if the order has new ones. */
function addToPosition(
  account: PracticeAccount,
  position: PracticeHolding,
  { qty, sl, tp }: Entry,
  price: number,
  isTaker: boolean,
): void {
  position.feePaid += payOpeningFee(account, qty, price, isTaker);
  const total = position.qty + qty;
  // Average entry weighted by quantity: 1 at 100 plus 3 at 120 gives (100 + 360) / 4 = 115. It
  // needs the old quantity, so position.qty is replaced only afterwards, and margin and
  // liquidation price follow from the new entry.
  position.entry = (position.entry * position.qty + price * qty) / total;
  position.qty = total;
  position.margin = practiceMargin(total, position.entry, position.leverage);
  position.liq = liquidationPrice(position.side, position.entry, position.leverage, account.config.mmr);
  position.sl = sl ?? position.sl;
  position.tp = tp ?? position.tp;
}

/** Fills an order. Callers make sure that no position in the other direction is open. */
export function fillPracticeOrder(account: PracticeAccount, order: PracticeOrder, price: number, bar: number): void {
  const isTaker = order.type !== 'limit';
  if (account.position) addToPosition(account, account.position, order, price, isTaker);
  else openPracticePosition(account, order, price, bar, isTaker);
  order.status = 'filled';
  order.filledBar = bar;
  order.filledPrice = price;
}

/** Closes the whole position. Null if there is none. */
export function settlePosition(
  account: PracticeAccount,
  exit: number,
  bar: number,
  cause: PracticeTrade['cause'],
): PracticeTrade | null {
  const { position } = account;
  if (!position) return null;
  const { side, qty, entry, leverage, openedBar, openedAt, feePaid } = position;
  const closingFee = practiceNotional(qty, exit) * account.config.feeTaker;
  const gross = positionPnl(side, entry, exit, qty);
  const fee = feePaid + closingFee;
  // The opening fee has already left the balance, so only the closing fee is taken here, while the
  // trade's result bears both. With a gross profit of 50, 2 paid at opening and 3 at closing, the
  // balance gains 47 and the trade shows 45.
  account.balance = Math.max(0, account.balance + gross - closingFee);
  const id = nextPracticeId(account, 't');
  const times = { openedBar, openedAt, closedBar: bar };
  const trade = { id, side, qty, entry, exit, leverage, pnl: gross - fee, fee, ...times, cause };
  account.trades.push(trade);
  account.position = null;
  return trade;
}

export function closePracticePosition(account: PracticeAccount, price: number, bar: number): PracticeResult {
  if (!account.position) return NO_POSITION;
  // Written as a negation so that NaN is refused too.
  if (!(price > 0)) return NO_PRICE;
  settlePosition(account, price, bar, 'manual');
  return { ok: true };
}

/** Closes a portion of the position, above 0 and below 1. All opening fees stay with the rest. */
export function partialClosePractice(
  account: PracticeAccount,
  portion: number,
  price: number,
  bar: number,
): PracticeResult {
  const { position } = account;
  if (!position) return NO_POSITION;
  // A portion of 1 is refused, because this path leaves the position open with what remains.
  if (!(portion > 0 && portion < 1)) return refuse('replayPaper.tolakPorsi');
  if (!(price > 0)) return NO_PRICE;
  const { side, entry, leverage, openedBar, openedAt } = position;
  const qty = position.qty * portion;
  const fee = practiceNotional(qty, price) * account.config.feeTaker;
  const pnl = positionPnl(side, entry, price, qty) - fee;
  account.balance += pnl;
  const id = nextPracticeId(account, 't');
  account.trades.push({
    id,
    side,
    qty,
    entry,
    exit: price,
    leverage,
    pnl,
    fee,
    openedBar,
    openedAt,
    closedBar: bar,
    cause: 'manual',
  });
  // With 8 held, a portion of 0.25 closes 2 and leaves 6. Entry and leverage stay the same, so the
  // liquidation price needs no update, but the margin depends on the quantity.
  position.qty -= qty;
  position.margin = practiceMargin(position.qty, entry, leverage);
  return { ok: true };
}

export function setPositionSlTp(
  { position }: PracticeAccount,
  sl: number | null,
  tp: number | null,
  currentPrice: number,
): PracticeResult {
  if (!position) return NO_POSITION;
  // Exits are compared with the current price, not with the entry: a long opened at 100 may get a
  // stop at 110 once the price is 120. A stop equal to the current price is refused.
  if (sl !== null && !isWorse(position.side, sl, currentPrice)) {
    return refuse('replayPaper.tolakSl');
  }
  if (tp !== null && !isBetter(position.side, tp, currentPrice)) {
    return refuse('replayPaper.tolakTp');
  }
  // Null removes an exit here, whereas an added order without exits keeps the old ones.
  position.sl = sl;
  position.tp = tp;
  return { ok: true };
}
