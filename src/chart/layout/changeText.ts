import { formatChartPrice } from '#core/format/chartPrices';
import { writeNumber } from '#core/format/writeNumber';
import type { Candle } from '#records/market';

/** What a bar has gained or lost: "+60.20 (+0.09%)", "0.5000 (-0.50%)". A triangle before it tells which. */
export function changeText({ open, close }: Pick<Candle, 'open' | 'close'>): string {
  const difference = formatChartPrice(Math.abs(close - open));
  const percent = writeNumber(Math.abs(((close - open) / open) * 100), 2);
  return close >= open ? `+${difference} (+${percent}%)` : `${difference} (-${percent}%)`;
}
