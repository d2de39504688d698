import { paperStore } from '#core/stores/paperStore';
import { replayStore } from '#core/stores/replayStore';
import type { PaperOrder } from '#engines/practice/paperAccount';
import { paperMargin } from '#engines/practice/paperMargin';
import { paperQty } from '#engines/practice/paperQty';
import { translate } from '#i18n/catalogue';
import type { Direction } from '#records/units';

/** Settings for the next order. The market doesn't change them; placing an order clears the prices. */
export function practiceDraft(paper = paperStore.getState()) {
  const { tipeOrder, leverage, modeQty, nominal, risiko, draftEntry, draftSl, draftTp } = paper;
  return { tipeOrder, leverage, modeQty, nominal, risiko, draftEntry, draftSl, draftTp };
}

/** The draft as text, for `useSinglePress`. */
export const practiceDraftText = (side: Direction | null) => JSON.stringify([side, practiceDraft()]);

/** The order that the settings and the lines on the chart make. `qty` is 0 while they are incomplete. */
export function practiceOrder(type: PaperOrder['type'], paper = paperStore.getState()) {
  const { hargaCursor, draftEntry, draftSl, modeQty, nominal, risiko, leverage } = paper;
  const entry = type === 'market' ? hargaCursor : (draftEntry ?? 0);
  const qty = paperQty(modeQty, nominal, risiko, entry, draftSl);
  return { type, entry, qty, margin: paperMargin(qty, entry, leverage) };
}

/** Places an order and clears its prices. Returns the reason if it was refused, otherwise null. */
export function placePracticeOrder(side: Direction, type: PaperOrder['type']): string | null {
  const paper = paperStore.getState();
  const { entry, qty } = practiceOrder(type, paper);
  const result = paper.order({
    bar: replayStore.getState().cursor,
    side,
    type,
    qty,
    price: type === 'market' ? null : entry,
    sl: paper.draftSl,
    tp: paper.draftTp,
    leverage: paper.leverage,
    harga: paper.hargaCursor,
  });
  if (!result.ok) return translate(result.pesan.key, result.pesan.values);
  paper.setDraft({ entry: null, sl: null, tp: null });
  return null;
}

export function cancelPracticeOrders(orders: readonly PaperOrder[]): void {
  for (const { id } of orders) paperStore.getState().batal(replayStore.getState().cursor, id);
}
