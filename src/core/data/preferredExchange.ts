import { liveAnswer } from '#core/query/liveAnswer';
import { derive, type LiveValue } from '#core/query/liveValue';
import { liveProfile } from './liveProfile';
import { exchangesQuery } from './market';

const exchanges = liveAnswer(exchangesQuery());

/** The exchange that a screen uses until the user chooses one; empty while unknown. */
export const preferredExchange: LiveValue<string> = derive([liveProfile, exchanges], () => {
  const known = exchanges.read()?.data ?? [];
  const byDefault = known.find((exchange) => exchange.is_default) ?? known[0];
  return liveProfile.read()?.data?.preferred_exchange || byDefault?.id || '';
});
