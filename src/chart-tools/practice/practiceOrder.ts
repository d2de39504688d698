import { practiceStore } from '#core/stores/practiceStore';
import { replayStore } from '#core/stores/replayStore';
import type { PracticeOrder } from '#engines/practice/practiceAccount';
import { practiceMargin } from '#engines/practice/practiceMargin';
import { practiceQty } from '#engines/practice/practiceQty';
import { translate } from '#i18n/catalogue';
import type { Direction } from '#records/units';

/** Settings for the next order. The market doesn't change them; placing an order clears the prices. */
export function practiceDraft(practice = practiceStore.getState()) {
  const { tipeOrder, leverage, modeQty, nominal, risiko, draftEntry, draftSl, draftTp } = practice;
  return { tipeOrder, leverage, modeQty, nominal, risiko, draftEntry, draftSl, draftTp };
}

/** The draft as text, for `useSinglePress`. */
export const practiceDraftText = (side: Direction | null) => JSON.stringify([side, practiceDraft()]);

/** The order that the settings and the lines on the chart make. `qty` is 0 while they are incomplete. */
export function practiceOrder(type: PracticeOrder['type'], practice = practiceStore.getState()) {
  const { cursorPrice, draftEntry, draftSl, modeQty, nominal, risiko, leverage } = practice;
  const entry = type === 'market' ? cursorPrice : (draftEntry ?? 0);
  const qty = practiceQty(modeQty, nominal, risiko, entry, draftSl);
  return { type, entry, qty, margin: practiceMargin(qty, entry, leverage) };
}

/** Places an order and clears its prices. Returns the reason if it was refused, otherwise null. */
export function placePracticeOrder(side: Direction, type: PracticeOrder['type']): string | null {
  const practice = practiceStore.getState();
  const { entry, qty } = practiceOrder(type, practice);
  const result = practice.order({
    bar: replayStore.getState().cursor,
    side,
    type,
    qty,
    price: type === 'market' ? null : entry,
    sl: practice.draftSl,
    tp: practice.draftTp,
    leverage: practice.leverage,
    marketPrice: practice.cursorPrice,
  });
  if (!result.ok) return translate(result.reason.key, result.reason.values);
  practice.setDraft({ entry: null, sl: null, tp: null });
  return null;
}

export function cancelPracticeOrders(orders: readonly PracticeOrder[]): void {
  for (const { id } of orders) practiceStore.getState().cancel(replayStore.getState().cursor, id);
}
