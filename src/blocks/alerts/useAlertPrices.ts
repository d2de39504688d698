import { useLivePriceLookup } from '#core/data/useLivePriceLookup';
import { exchangeOf } from '#engines/alerts/exchangeOf';
import type { Alert } from '#records/alerts';

type Priced = Pick<Alert, 'pair' | 'exchange'>;

/** Looks up what the pairs of alerts cost now. */
export function useAlertPrices(alerts: readonly Priced[]) {
  const priceOf = useLivePriceLookup(alerts.map(exchangeOf));
  return (alert: Priced): number | null => priceOf(alert.pair ?? '', exchangeOf(alert));
}
