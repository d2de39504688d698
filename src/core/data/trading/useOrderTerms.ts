import { equitySummaryQuery } from '#core/data/equity';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { orderExchange } from '#core/data/orderExchange';
import { preferredExchange } from '#core/data/preferredExchange';
import { riskOf, riskOverridesQuery, USUAL_LEVERAGE } from '#core/data/risk';
import { tradingAccess } from '#core/data/tradingAccess';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { OrderTerms } from '#engines/orders/OrderTerms';
import { tradeBalance } from '#engines/orders/tradeBalance';
import { positionsQuery } from './positions';

/** Terms of the user's next order, in the order panel and elsewhere. */
export function useOrderTerms(): OrderTerms {
  const exchange = useLiveValue(orderExchange);
  const shown = useLiveValue(preferredExchange);
  const access = useLiveValue(tradingAccess);
  const { data: summary } = useServiceQuery(equitySummaryQuery());
  const { data: own } = useServiceQuery(riskOverridesQuery());
  const positions = useServiceQuery(positionsQuery()).data ?? [];
  // Keys that are still loading count as an empty list, which leaves `hasOnlyOtherKeys` false, so
  // valNoKey does not appear just because the answer is pending.
  const keys = useServiceQuery(credentialsQuery()).data?.items ?? [];
  const hasOnlyOtherKeys =
    keys.length > 0 && keys.every((key) => key.exchange.toLowerCase() !== exchange.toLowerCase());

  // The first reason wins. Until `own` arrives, the returned leverage is only `USUAL_LEVERAGE`, so
  // the last check holds the order back.
  function waitsFor(): string | null {
    if (exchange === '') return 'orderPanel.valNoExchange';
    if (access === 'none' || hasOnlyOtherKeys) return 'orderPanel.valNoKey';
    return own ? null : 'orderPanel.valRiskLoading';
  }
  return {
    exchange,
    balance: tradeBalance(summary, shown),
    risk: riskOf(own),
    leverage: own?.default_leverage ?? USUAL_LEVERAGE,
    ceiling: own?.safety_max_leverage ?? null,
    positions,
    waitsFor: waitsFor(),
  };
}
