import { roundDecimal } from '#base/roundDecimal';
import { practiceStore } from '#core/stores/practiceStore';
import { replayStore } from '#core/stores/replayStore';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import { translate } from '#i18n/catalogue';
import type { Direction } from '#records/units';
import { DEFAULT_LINE_DISTANCES, linePriceFromPct, type PracticeLine } from './linePriceFromPct';

/** Price of a new line, with the decimals of an order's price. */
function newLine(line: PracticeLine, side: Direction, base: number): number | null {
  const price = linePriceFromPct(line, side, base, DEFAULT_LINE_DISTANCES[line]);
  return price && roundDecimal(price, entryPriceDecimals(base));
}

/**
 * The current lines of practice trading. Stop loss and take profit belong to the position, without one to the first
 * waiting order, and otherwise to the draft.
 */
export function practiceLineToggles(practice = practiceStore.getState()) {
  const { account, cursorPrice: marketPrice, draftEntry, draftSl, draftTp } = practice;
  const pos = account?.position ?? null;
  const pending = account?.orders.filter(({ status }) => status === 'pending') ?? [];
  const order0 = pending[0] ?? null;
  const holder = pos ?? order0;

  function priceOf(line: PracticeLine): number | null {
    if (line === 'limit') return draftEntry;
    if (holder) return holder[line];
    return line === 'sl' ? draftSl : draftTp;
  }

  /** Removes a line, or places it at its usual distance. Returns the reason if it was refused, otherwise null. */
  function toggle(line: PracticeLine, sideOfForm: Direction = 'long'): string | null {
    const side = holder?.side ?? sideOfForm;
    const base = (!pos && line !== 'limit' && order0?.price) || marketPrice;
    const price = priceOf(line) === null ? newLine(line, side, base) : null;
    if (line === 'limit') {
      practice.setDraft({ entry: price });
      if (price !== null || draftEntry !== null)
        practice.setOrderSettings({ tipeOrder: price === null ? 'market' : 'limit' });
      return null;
    }
    if (!holder) {
      practice.setDraft({ [line]: price });
      return null;
    }
    const sl = line === 'sl' ? price : holder.sl;
    const tp = line === 'tp' ? price : holder.tp;
    const { cursor } = replayStore.getState();
    const result =
      order0 && !pos ? practice.setSlTpOrder(cursor, order0.id, sl, tp) : practice.setSlTp(cursor, sl, tp, marketPrice);
    return result.ok ? null : translate(result.reason.key, result.reason.values);
  }

  return { priceOf, toggle, pos, pending, order0, marketPrice };
}
