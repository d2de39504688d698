import { queryClient } from '#core/query/queryClient';
import { credentialsQuery } from './exchangeKeys';

/**
 * LIVE, DEMO or TESTNET: the mode of the key that is used on this exchange. Bots and AUTO have a key of their own
 * there, or share the user's. LIVE while unknown.
 */
export function keyMode(exchange: string | null, by: 'user' | 'bot'): string {
  const stored = queryClient.getQueryData(credentialsQuery().queryKey)?.items ?? [];
  const keys = stored.filter((key) => key.exchange === exchange?.toLowerCase());
  const ofBots = keys.find(({ slot_type, account_mode }) => slot_type === 'bot' && account_mode !== 'shared');
  const ofUser = keys.find(({ slot_type }) => slot_type !== 'bot') ?? keys[0];
  const key = by === 'bot' ? (ofBots ?? ofUser) : ofUser;
  return (key?.mode ?? 'live').toUpperCase();
}
