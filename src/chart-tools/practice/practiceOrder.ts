import { paperStore } from '#core/stores/paperStore';
import { replayStore } from '#core/stores/replayStore';
import type { PaperOrder } from '#engines/practice/paperAccount';
import { paperMargin } from '#engines/practice/paperMargin';
import { paperQty } from '#engines/practice/paperQty';
import { translate } from '#i18n/catalogue';
import type { Direction } from '#records/units';

/** What the user has set for the next order. The market changes none of it, an order takes its prices out. */
export function practiceDraft(paper = paperStore.getState()) {
  const { tipeOrder, leverage, modeQty, nominal, risiko, draftEntry, draftSl, draftTp } = paper;
  return { tipeOrder, leverage, modeQty, nominal, risiko, draftEntry, draftSl, draftTp };
}

/** For `useSinglePress`. */
export const practiceDraftText = (side: Direction | null) => JSON.stringify([side, practiceDraft()]);

/** What the settings and the lines on the chart come to. The quantity is 0 where they don't tell one. */
export function practiceOrder(type: PaperOrder['type'], paper = paperStore.getState()) {
  const { hargaCursor, draftEntry, draftSl, modeQty, nominal, risiko, leverage } = paper;
  const entry = type === 'market' ? hargaCursor : (draftEntry ?? 0);
  const qty = paperQty(modeQty, nominal, risiko, entry, draftSl);
  return { type, entry, qty, margin: paperMargin(qty, entry, leverage) };
}

/** Answers why not, if the order was refused. Else its lines are gone: the next one begins anew. */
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
