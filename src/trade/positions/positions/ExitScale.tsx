import { numberOrNull } from '#base/numberOrNull';
import { LiveFigure } from '#blocks/prices/LiveFigure';
import { formatPrice } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import type { Position } from '#records/trading';
import { Scale } from '#ui/Scale';
import { targetsOf } from './targetsOf';

/** The market's price between stop and last target. Profit is to the right of the entry, for shorts too. */
export function ExitScale({ position }: { readonly position: Position }) {
  const t = useTranslate();
  const { pair, exchange, direction, mark_price, entry_price, sl_price } = position;
  const away = direction === 'long' ? 1 : -1;
  const targets = targetsOf(position).flatMap((target) => numberOrNull(target) ?? []);
  const stop = numberOrNull(sl_price);
  const entry = numberOrNull(entry_price);
  if (stop === null || entry === null || targets.length === 0) return null;
  const last = away * Math.max(...targets.map((target) => away * target));
  return (
    <LiveFigure pair={pair} exchange={exchange} known={mark_price} isMark>
      {(mark) =>
        mark !== null && (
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
            tone={away * (mark - entry) >= 0 ? 'bull' : 'bear'}
          />
        )
      }
    </LiveFigure>
  );
}
