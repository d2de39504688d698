import type { ChartPalette } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import type { Order } from '#records/trading';
import { exitLines } from './exitLines';
import { pricedLine } from './pricedLine';
import { sideWord } from './sideWord';

/** Lines of a resting order. */
export function orderLines(order: Order, palette: ChartPalette): readonly PriceLine[] {
  const { id, type, direction, price, sl, tp1, tp2, tp3 } = order;
  const tps = order.tps?.length > 0 ? order.tps : [tp1, tp2, tp3];
  const title = `${sideWord(direction)} ${type === 'trigger' ? 'Trigger' : 'Limit'}`;
  return [
    ...pricedLine(`${id}:price`, price, { color: palette.userLine, width: 2, dash: 'dashed', title }),
    ...exitLines(id, { sl, tps }, palette),
  ];
}
