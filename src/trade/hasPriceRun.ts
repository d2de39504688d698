import { tickerQuery } from '#core/data/market';
import { newestPrice } from '#core/data/newestPrice';
import { queryClient } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

interface ConfirmedOrder {
  readonly pair: string;
  readonly exchange: string;
  /** Price when the question was opened. */
  readonly price: number | null;
  readonly stop: number | null;
}

/** Part of the distance to the stop that the price may move while the question is read. */
const MOST_RUN = 1 / 3;

/**
 * Whether the price has moved so far that the order would risk another amount than was confirmed. Then the user gets a
 * toast, and nothing may be sent.
 */
export function hasPriceRun({ pair, exchange, price, stop }: ConfirmedOrder): boolean {
  const now = newestPrice(pair, exchange);
  if (now === null || price === null || stop === null) return false;
  const hasRun = Math.abs(now - price) > Math.abs(price - stop) * MOST_RUN;
  if (hasRun) {
    toast.warning(translate('orderPanel.priceHasRun'));
    // The next question must begin with the current price.
    queryClient.invalidateQueries({ queryKey: tickerQuery(pair, exchange).queryKey });
  }
  return hasRun;
}
