import type { ReactNode } from 'react';
import { positiveOrNull } from '#base/positiveOrNull';
import { formatPrice } from '#core/format/prices';
import type { Figure as Amount } from '#core/format/writeNumber';
import { useTicker } from '#core/realtime/useTicker';
import { Figure } from '#ui/Figure';

interface LiveFigureProps {
  readonly pair: string;
  readonly exchange?: string;
  /** Price that the screen has from elsewhere. Shown until the first live price, and when live prices stop. */
  readonly known?: Amount;
  /** Renders something else than the price, such as a profit or a distance. Gets null while there is no price. */
  readonly children?: (price: number | null) => ReactNode;
}

/** A figure that subscribes to its own price, so that a new price renders this cell and not the whole table. */
export function LiveFigure({ pair, exchange, known, children }: LiveFigureProps) {
  const { ticker } = useTicker(pair, exchange);
  const price = positiveOrNull(ticker?.last_price) ?? positiveOrNull(known);
  return children ? children(price) : <Figure text={formatPrice(price)} />;
}
