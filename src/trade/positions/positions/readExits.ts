import { numberOrNull } from '#base/numberOrNull';
import { isFarOff } from '#engines/orders/isFarOff';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import type { Position, SlTpPatch } from '#records/trading';
import { type DecimalText, isDecimalText, toDecimalText } from '#records/units';
import { targetsOf } from './targetsOf';

export const MOST_TARGETS = 3;

type TypedExits =
  | { readonly wrong: 'stop' | 'targets' }
  /** Null when all stays as it is. */
  | { readonly wrong: null; readonly patch: SlTpPatch | null };

/** A price as it was typed, where the service can read that. */
function priceText(typed: string, market: number): DecimalText | null {
  const price = parseStrictDecimal(typed);
  if (price === null || isFarOff(price, market)) return null;
  return isDecimalText(typed) ? typed : toDecimalText(price);
}

export const splitTargets = (typed: string): readonly string[] => typed.split(/[\s,]+/).filter(Boolean);

/** What the fields for stop and targets ask to change of a position as it stands now. */
export function readExits(position: Position, stopTyped: string, targetsTyped: string): TypedExits {
  const market = Number(position.entry_price);
  const stopText = stopTyped.trim();
  const stop = priceText(stopText, market);
  const isStopNew = stop !== null && Number(stop) !== numberOrNull(position.sl_price);

  const pieces = splitTargets(targetsTyped);
  const before = targetsOf(position).map(Number);
  const areTargetsNew =
    pieces.length > 0 && (pieces.length !== before.length || pieces.some((piece, at) => Number(piece) !== before[at]));

  // A price that was meant and can't be read is never passed over; a mere word beside new targets is.
  if (stopText && stop === null && (/\d/.test(stopText) || !areTargetsNew)) return { wrong: 'stop' };
  if (!areTargetsNew) {
    return { wrong: null, patch: isStopNew ? { sl_price: stop, tp_price: null, tp_prices: null } : null };
  }
  const targets = pieces.flatMap((piece) => priceText(piece, market) ?? []);
  const [only = null] = targets;
  if (targets.length !== pieces.length || targets.length > MOST_TARGETS) return { wrong: 'targets' };
  const isOne = targets.length === 1;
  return {
    wrong: null,
    patch: {
      sl_price: isStopNew ? stop : null,
      tp_price: isOne ? only : null,
      tp_prices: isOne ? null : targets,
    },
  };
}
