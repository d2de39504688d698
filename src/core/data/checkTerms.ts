import { exchangeDisplayName } from '#core/format/exchangeNames';
import { mustKnow } from '#core/query/mustKnow';
import { NotSent } from '#core/query/NotSent';
import { readAgain } from '#core/query/readAgain';
import type { OrderTerms } from '#engines/orders/OrderTerms';
import { tradeBalance } from '#engines/orders/tradeBalance';
import { translate } from '#i18n/catalogue';
import { equitySummaryQuery } from './equity';
import { orderExchange } from './orderExchange';
import { profileQuery } from './profile';
import { riskOf, riskOverridesQuery } from './risk';

/** The terms from which the service calculates the size of a signal or zone, as the user has seen them. */
export type ShownTerms = Pick<OrderTerms, 'exchange' | 'risk' | 'balance'>;

/** Part of the balance that may come or go unseen. It always moves a little with the open positions. */
const MOST_CHANGE = 0.1;

/**
 * To be called before a signal or zone is sent. Throws if its terms have changed since they were `shown`, or if the
 * service doesn't say.
 */
export async function checkTerms(shown: ShownTerms): Promise<void> {
  const [exchange, risk, balance] = await mustKnow(
    Promise.all([
      readAgain(profileQuery()).then(() => orderExchange.read()),
      readAgain(riskOverridesQuery()).then(riskOf),
      shown.balance && readAgain(equitySummaryQuery()).then((summary) => tradeBalance(summary, shown.exchange)),
    ]),
  );
  if (exchange !== shown.exchange)
    throw new NotSent(translate('orderPanel.exchangeChanged', { exchange: exchangeDisplayName(exchange) }));
  if (risk !== shown.risk) throw new NotSent(translate('orderPanel.riskChanged'));
  if (shown.balance && Math.abs(Number(balance) / shown.balance - 1) > MOST_CHANGE)
    throw new NotSent(translate('orderPanel.balanceChanged'));
}
