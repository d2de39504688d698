import type { ChartPalette } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import type { Position } from '#records/trading';
import { exitLines } from './exitLines';
import { pricedLine } from './pricedLine';
import { sideWord } from './sideWord';

/** Lines of an open position. While it is being opened, it may have no entry price. */
export function positionLines(position: Position, palette: ChartPalette): readonly PriceLine[] {
  const { id, direction, entry_price, sl_price: sl, tp_price, liq_price: liq } = position;
  const tps = position.tps?.length > 0 ? position.tps : [tp_price];
  return [
    ...pricedLine(`${id}:entry`, entry_price, {
      color: palette.userLine,
      width: 2,
      title: `${sideWord(direction)} Entry`,
    }),
    ...exitLines(id, { sl, tps, liq }, palette),
  ];
}
