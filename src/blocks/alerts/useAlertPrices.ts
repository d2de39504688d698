import { allTickersQuery } from '#core/data/market';
import { priceOrNull } from '#core/data/tickerFreshness';
import { useServiceQueries } from '#core/query/useServiceQuery';
import type { Alert } from '#records/alerts';
import { MAIN_EXCHANGE } from '#records/market';

const MOST_EXCHANGES = 9;

export const exchangeOf = ({ exchange }: Pick<Alert, 'exchange'>): string => (exchange || MAIN_EXCHANGE).toLowerCase();

/** Looks up what the pairs of alerts cost, in one answer for each exchange. */
export function useAlertPrices(alerts: readonly Alert[]) {
  const exchanges = [...new Set(alerts.map(exchangeOf))].slice(0, MOST_EXCHANGES);
  const answers = useServiceQueries(exchanges.map((exchange) => allTickersQuery(exchange)));
  return (alert: Alert): number | null => {
    const tickers = answers[exchanges.indexOf(exchangeOf(alert))]?.data?.tickers;
    return priceOrNull(tickers?.[(alert.pair ?? '').toUpperCase()]?.last_price);
  };
}
