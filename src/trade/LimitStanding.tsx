import type { ReactNode } from 'react';
import { LiveFigure } from '#blocks/prices/LiveFigure';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { Note } from '#ui/Note';

/** Whether a limit order would be filled at once, because the market has already passed its price. */
export const isFilledAtOnce = (direction: Direction, limit: number, market: number | null): boolean =>
  market !== null && market > 0 && (direction === 'long' ? limit > market : limit < market);

interface LimitStandingProps {
  readonly pair: string;
  readonly exchange: string;
  readonly direction: Direction;
  readonly limit: number;
  /** Last known price. */
  readonly known?: number;
  /** Shown while the order would wait. */
  readonly children?: ReactNode;
}

/** Warns, with every tick, if a limit order would be filled at once. */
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
