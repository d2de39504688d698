import type { ChartPalette } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import type { ListedOrder } from '#core/data/trading/settlingStore';
import { exitLines } from './exitLines';
import { pricedLine } from './pricedLine';
import { sideWord } from './sideWord';

/** Lines of a limit or trigger order. A provisional one gets a "?", since it may have failed. */
export function orderLines(order: ListedOrder, palette: ChartPalette): readonly PriceLine[] {
  const { id, type, direction, price, sl, tp1, tp2, tp3, settling } = order;
  const tps = order.tps?.length > 0 ? order.tps : [tp1, tp2, tp3];
  const title = `${sideWord(direction)} ${type === 'trigger' ? 'Trigger' : 'Limit'}${settling ? '?' : ''}`;
  return [
    ...pricedLine(`${id}:price`, price, { color: palette.userLine, width: 2, dash: 'dashed', title }),
    ...exitLines(id, { sl, tps }, palette),
  ];
}
