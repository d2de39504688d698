/*
 * Draws the live price on a scale from the stop to the furthest target, or nothing while the stop,
 * the entry, the price or all targets are unknown.
 */
import { numberOrNull } from '#base/numberOrNull';
import { formatPrice } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import type { Position } from '#records/trading';
import { signOf } from '#records/units';
import { Scale } from '#ui/Scale';
import { targetsOf } from './targetsOf';
import { useLiveMark } from './useLiveMark';

/** The market's price between stop and last target. Profit is to the right of the entry, for shorts too. */
export function ExitScale({ position }: { readonly position: Position }) {
  const t = useTranslate();
  const { mark, look } = useLiveMark(position);
  const { direction, entry_price, sl_price } = position;
  const away = signOf(direction);
  const targets = targetsOf(position).flatMap((target) => numberOrNull(target) ?? []);
  const stop = numberOrNull(sl_price);
  const entry = numberOrNull(entry_price);
  if (stop === null || entry === null || targets.length === 0 || mark === null) return null;
  // For a short, `away` is -1: targets of 90 and 80 become -90 and -80, the larger is -80, and the
  // second factor restores 80.
  const last = away * Math.max(...targets.map((target) => away * target));
  // A short from 100 with the price at 95 gives -1 * -5 = 5, a profit. Break-even counts as one
  // too.
  const tone = away * (mark - entry) >= 0 ? 'bull' : 'bear';
  return (
    <Scale
      text={t('positionsCard.scaleText', {
        stop: formatPrice(stop),
        mark: formatPrice(mark),
        target: formatPrice(last),
      })}
      left={stop}
      right={last}
      from={entry}
      now={mark}
      tone={look ? 'quiet' : tone}
    />
  );
}
