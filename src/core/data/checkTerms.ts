import { numberOrNull } from '#base/numberOrNull';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { mustKnow } from '#core/query/mustKnow';
import { NotSent } from '#core/query/NotSent';
import { queryClient } from '#core/query/queryClient';
import { readAgain } from '#core/query/readAgain';
import { translate } from '#i18n/catalogue';
import type { RiskOverrides } from '#records/risk';
import { orderExchange } from './orderExchange';
import { profileQuery } from './profile';
import { riskOverridesQuery } from './risk';

const riskOf = (own: RiskOverrides | undefined) => numberOrNull(own?.risk_pct_per_trade);

/** The user's settings by which the service trades signals and zones, as this page knows them. */
export const knownTerms = () => ({
  exchange: orderExchange.read(),
  risk: riskOf(queryClient.getQueryData(riskOverridesQuery().queryKey)),
});

/**
 * To be called before a signal or zone is sent. Throws if another device has changed the terms since they were `shown`,
 * or if the service doesn't say.
 */
export async function checkTerms(shown = knownTerms()): Promise<void> {
  const [exchange, risk] = await mustKnow(
    Promise.all([
      readAgain(profileQuery()).then(() => orderExchange.read()),
      readAgain(riskOverridesQuery()).then(riskOf),
    ]),
  );
  if (exchange !== shown.exchange)
    throw new NotSent(translate('orderPanel.exchangeChanged', { exchange: exchangeDisplayName(exchange) }));
  if (risk !== shown.risk) throw new NotSent(translate('orderPanel.riskChanged'));
}
