import { formatChartPrice } from '#core/format/chartPrices';
import { writeNumber } from '#core/format/writeNumber';
import type { Candle } from '#records/market';

/** Change of a bar: "+60.20 (+0.09%)", "0.5000 (-0.50%)". The first figure needs no minus beside its triangle. */
export function changeText({ open, close }: Pick<Candle, 'open' | 'close'>): string {
  const difference = formatChartPrice(Math.abs(close - open));
  const percent = writeNumber(Math.abs(((close - open) / open) * 100), 2);
  return close >= open ? `+${difference} (+${percent}%)` : `${difference} (-${percent}%)`;
}
