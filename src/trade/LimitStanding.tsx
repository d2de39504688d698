import type { ReactNode } from 'react';
import { LiveFigure } from '#blocks/prices/LiveFigure';
import { isFilledAtOnce } from '#engines/orders/isFilledAtOnce';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { Note } from '#ui/Note';

interface LimitStandingProps {
  readonly pair: string;
  readonly exchange: string;
  readonly direction: Direction;
  readonly limit: number;
  /** What the pair cost last. */
  readonly known?: number;
  /** Stands there as long as the order would wait. */
  readonly children?: ReactNode;
}

/** Says that a limit order won't wait for its price, with every tick. */
export function LimitStanding({ pair, exchange, direction, limit, known, children }: LimitStandingProps) {
  const t = useTranslate();
  return (
    <LiveFigure pair={pair} exchange={exchange} known={known}>
      {(price) =>
        isFilledAtOnce(direction, limit, price) ? <Note tone="warn">{t('orderPanel.limitPassed')}</Note> : children
      }
    </LiveFigure>
  );
}
