import { tickerQuery } from '#core/data/market';
import { newestPrice } from '#core/data/newestPrice';
import { queryClient } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

interface AskedAbout {
  readonly pair: string;
  readonly exchange: string;
  /** What the pair cost when the question was put. */
  readonly price: number | null;
  readonly stop: number | null;
}

/** Of the way to the stop: the price may go so far while the question is read. */
const MOST_RUN = 1 / 3;

/**
 * Whether the market has gone so far meanwhile that an order filled there would risk another amount than was confirmed.
 * The user is told, and nothing may be sent.
 */
export function hasPriceRun({ pair, exchange, price, stop }: AskedAbout): boolean {
  const now = newestPrice(pair, exchange);
  if (now === null || price === null || stop === null) return false;
  const hasRun = Math.abs(now - price) > Math.abs(price - stop) * MOST_RUN;
  if (hasRun) {
    toast.warning(translate('orderPanel.priceHasRun'));
    // What is asked about next must begin with that price.
    queryClient.invalidateQueries({ queryKey: tickerQuery(pair, exchange).queryKey });
  }
  return hasRun;
}
