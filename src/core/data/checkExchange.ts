import { exchangeDisplayName } from '#core/format/exchangeNames';
import { lookUp } from '#core/query/lookUp';
import { NotSent } from '#core/query/NotSent';
import { queryClient } from '#core/query/queryClient';
import { translate } from '#i18n/catalogue';
import { orderExchange } from './orderExchange';
import { profileQuery } from './profile';

/**
 * To be called before a signal or zone is sent: the service trades it on the exchange of the user's profile. Throws if
 * another device has switched that since the user has read it here.
 */
export async function checkExchange(): Promise<void> {
  const shown = orderExchange.read();
  if (shown === '') return;
  await lookUp(queryClient.fetchQuery({ ...profileQuery(), staleTime: 0 }));
  const now = orderExchange.read();
  if (now !== shown) throw new NotSent(translate('orderPanel.exchangeChanged', { exchange: exchangeDisplayName(now) }));
}
