import type { ChartPalette } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import type { ListedPosition } from '#core/data/trading/settlingStore';
import { exitLines } from './exitLines';
import { pricedLine } from './pricedLine';
import { sideWord } from './sideWord';

/** Lines of a position. A provisional one may have no entry price, and gets a "?", since its order may have failed. */
export function positionLines(position: ListedPosition, palette: ChartPalette): readonly PriceLine[] {
  const { id, direction, entry_price, sl_price: sl, tp_price, liq_price: liq, settling } = position;
  const tps = position.tps?.length > 0 ? position.tps : [tp_price];
  return [
    ...pricedLine(`${id}:entry`, entry_price, {
      color: palette.userLine,
      width: 2,
      dash: settling ? 'dashed' : undefined,
      title: `${sideWord(direction)} Entry${settling ? '?' : ''}`,
    }),
    ...exitLines(id, { sl, tps, liq }, palette),
  ];
}
