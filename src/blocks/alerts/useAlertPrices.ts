import { useLivePriceLookup } from '#core/data/useLivePriceLookup';
import type { Alert } from '#records/alerts';
import { MAIN_EXCHANGE } from '#records/market';

export const exchangeOf = ({ exchange }: Pick<Alert, 'exchange'>): string => (exchange || MAIN_EXCHANGE).toLowerCase();

type Priced = Pick<Alert, 'pair' | 'exchange'>;

/** Looks up what the pairs of alerts cost now. */
export function useAlertPrices(alerts: readonly Priced[]) {
  const priceOf = useLivePriceLookup(alerts.map(exchangeOf));
  return (alert: Priced): number | null => priceOf(alert.pair ?? '', exchangeOf(alert));
}
