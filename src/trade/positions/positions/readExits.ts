import { numberOrNull } from '#base/numberOrNull';
import { withoutThousands } from '#base/withoutThousands';
import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import { isFarOff } from '#engines/orders/isFarOff';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import type { Position, SlTpPatch } from '#records/trading';
import { type DecimalText, isDecimalText, toDecimalText } from '#records/units';
import { targetsOf } from './targetsOf';

export const MOST_TARGETS = 3;

type TypedExits =
  | { readonly wrong: 'stop' | 'targets' }
  /** Null if nothing changes. */
  | { readonly wrong: null; readonly patch: SlTpPatch | null };

/** A typed price as text for the service, null if it can't be read. */
function priceText(typed: string, market: number): DecimalText | null {
  const price = parseStrictDecimal(typed, market);
  if (price === null || isFarOff(price, market)) return null;
  return isDecimalText(typed) ? typed : toDecimalText(price);
}

/**
 * Splits typed targets. Null when a comma may be a decimal one: "3,5" is 3.5 or two targets, where prices have a
 * decimal, and so is "145,810" beside 138. "66000,67000" and "2.4,2.5" can only be two.
 */
export function splitTargets(typed: string, market: number): readonly string[] | null {
  const text = typed
    .replaceAll('/', ' ')
    .split(/,?\s+|,$/)
    .map((piece) => withoutThousands(piece, market) ?? piece)
    .join(' ');
  const atCommas = text.matchAll(/([\d.]+),(?=([\d.]+))/g);
  const mayBeDecimal = ([, before = '', after = '']: readonly string[]) =>
    !before.includes('.') && !after.includes('.') && after.length <= Math.max(3, entryPriceDecimals(market));
  if ([...atCommas].some(mayBeDecimal)) return null;
  return text.split(/[\s,]+/).filter(Boolean);
}

/** The change that the fields for stop and targets ask for, compared with the position as it is now. */
export function readExits(position: Position, stopTyped: string, targetsTyped: string): TypedExits {
  const market = Number(position.entry_price);
  const stopText = stopTyped.trim();
  const stop = priceText(stopText, market);
  const isStopNew = stop !== null && Number(stop) !== numberOrNull(position.sl_price);

  const pieces = splitTargets(targetsTyped, market);
  if (!pieces) return { wrong: 'targets' };
  const before = targetsOf(position).map(Number);
  const areTargetsNew =
    pieces.length > 0 && (pieces.length !== before.length || pieces.some((piece, at) => Number(piece) !== before[at]));

  // An unreadable price is never ignored, but a mere word beside new targets is.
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
