import { queryClient } from '#core/query/queryClient';
import { translate } from '#i18n/catalogue';
import { tickerQuery } from './market';
import { newestPrice } from './newestPrice';

export interface ConfirmedOrder {
  readonly pair: string;
  readonly exchange: string;
  /** Price when the question was opened. */
  readonly price: number | null;
  readonly stop: number | null;
}

/** Part of the distance to the stop that the price may move while the question is read. */
const MOST_RUN = 1 / 3;

/**
 * Why an order may not be traded now: the current price is unknown, or so far from the confirmed one that the order
 * would risk another amount.
 */
export function priceRefusal(order: ConfirmedOrder, now = newestPrice(order.pair, order.exchange)): string | null {
  const { pair, exchange, price, stop } = order;
  const isKnown = now !== null && price !== null;
  if (isKnown && (stop === null || Math.abs(now - price) <= Math.abs(price - stop) * MOST_RUN)) return null;
  // The next question must begin with the current price. Without any, a restart would only delay the running request.
  queryClient.invalidateQueries({ queryKey: tickerQuery(pair, exchange).queryKey }, { cancelRefetch: isKnown });
  return translate(isKnown ? 'orderPanel.priceHasRun' : 'orderPanel.valNoPrice');
}
