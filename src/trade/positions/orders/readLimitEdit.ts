/*
 * Turns the texts of a dialog into the change to make to a limit order, or names the first field
 * that cannot be read. `limitTextsOf` gives the texts to start with, and `readLimitEdit` makes
 * them again from the order it is given, so that only fields that differ are read and sent.
 */
import { isFarOff } from '#engines/orders/isFarOff';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import type { Order } from '#records/trading';
import type { ZonePatch } from '#records/zones';
import { MOST_TARGETS, splitTargets } from '#trade/positions/positions/readExits';
import { targetsOfOrder } from './targetsOfOrder';

/** Texts of the dialog's three fields. */
export interface LimitTexts {
  readonly price: string;
  readonly stop: string;
  readonly targets: string;
}

type Change = Pick<ZonePatch, 'entry' | 'sl' | 'tps'>;

type TypedLimit =
  | { readonly wrong: keyof LimitTexts }
  /** Null if nothing changes. */
  | { readonly wrong: null; readonly change: Change | null };

export const limitTextsOf = (order: Order): LimitTexts => ({
  price: order.price ?? '',
  stop: order.sl ?? '',
  targets: targetsOfOrder(order).join(' '),
});

/** The change that the fields ask for, compared with the order as it is now. An emptied field changes nothing. */
export function readLimitEdit(order: Order, typed: LimitTexts): TypedLimit {
  const before = limitTextsOf(order);
  const isNew = (field: keyof LimitTexts) => {
    // Texts are compared, not numbers: "64000.50" counts as new beside "64000.5".
    const text = typed[field].trim();
    return text !== '' && text !== before[field];
  };

  function read(text: string): number | null {
    const market = Number(order.price);
    const price = parseStrictDecimal(text, market);
    return price === null || isFarOff(price, market) ? null : price;
  }
  // Undefined means that the field asks for no change, null that its text is unreadable. The
  // checks below rely on that difference.
  const entry = isNew('price') ? read(typed.price) : undefined;
  if (entry === null) return { wrong: 'price' };
  const sl = isNew('stop') ? read(typed.stop) : undefined;
  if (sl === null) return { wrong: 'stop' };
  const pieces = isNew('targets') ? splitTargets(typed.targets, Number(order.price)) : undefined;
  // Unreadable pieces drop out here. Two pieces with one price left then fail the comparison of
  // lengths, so no target is lost silently.
  const tps = pieces?.flatMap((piece) => read(piece) ?? []);
  if (pieces !== undefined && (!tps?.length || tps.length !== pieces?.length || tps.length > MOST_TARGETS)) {
    return { wrong: 'targets' };
  }
  const change = { ...(entry && { entry }), ...(sl && { sl }), ...(tps && { tps }) };
  return { wrong: null, change: Object.keys(change).length > 0 ? change : null };
}
