import { useLivePriceLookup } from '#core/data/useLivePriceLookup';
import { exchangeOf } from '#engines/alerts/exchangeOf';
import type { Alert } from '#records/alerts';

type Priced = Pick<Alert, 'pair' | 'exchange'>;

/** Returns a function that looks up the current price of an alert's pair. */
export function useAlertPrices(alerts: readonly Priced[]) {
  const priceOf = useLivePriceLookup(alerts.map(exchangeOf));
  return (alert: Priced): number | null => priceOf(alert.pair ?? '', exchangeOf(alert));
}
