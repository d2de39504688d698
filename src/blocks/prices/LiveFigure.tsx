import type { ReactNode } from 'react';
import { priceOrNull } from '#core/data/tickerFreshness';
import { formatPrice } from '#core/format/prices';
import type { Figure as Amount } from '#core/format/writeNumber';
import { useTicker } from '#core/realtime/useTicker';
import { Figure } from '#ui/Figure';

interface LiveFigureProps {
  readonly pair: string;
  readonly exchange?: string;
  /** The price that the screen has from elsewhere: shown until the market is heard, and when it falls silent. */
  readonly known?: Amount;
  /** The mark price, by which open positions are valued, in place of the last one that was paid. */
  readonly isMark?: boolean;
  /** What is shown, when it isn't the price itself: a profit, a distance. Null while there is no price. */
  readonly children?: (price: number | null) => ReactNode;
}

/** A figure that hears its own price, so that a tick draws this one cell again and not the table around it. */
export function LiveFigure({ pair, exchange, known, isMark, children }: LiveFigureProps) {
  const ticker = useTicker(pair, exchange);
  const price = priceOrNull(isMark ? ticker?.mark_price : ticker?.last_price) ?? priceOrNull(known);
  return children ? children(price) : <Figure text={formatPrice(price)} />;
}
