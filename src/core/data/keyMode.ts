import { queryClient } from '#core/query/queryClient';
import { accountModeAt, botSlot } from '#engines/bots/accountSlot';
import type { ExchangeCredential } from '#records/exchangeKeys';
import type { KeySlot } from '#records/units';
import { credentialsQuery } from './exchangeKeys';

/**
 * The key that is used on this exchange. Bots and AUTO have a key of their own there, or share the user's. A bot keeps
 * its `slot` when new bots use another one.
 */
function usedKey(exchange: string | null, by: 'user' | 'bot', slot?: KeySlot | null): ExchangeCredential | undefined {
  const stored = queryClient.getQueryData(credentialsQuery().queryKey)?.items ?? [];
  const keys = stored.filter((key) => key.exchange === exchange?.toLowerCase());
  const isOfBots = by === 'bot' && (slot ?? botSlot(accountModeAt(exchange ?? '', keys, 'split'))) === 'bot';
  return keys.find(({ slot_type }) => (slot_type === 'bot') === isOfBots) ?? keys[0];
}

/** LIVE, DEMO or TESTNET: the mode of the used key. LIVE while unknown. */
export const keyMode = (...use: Parameters<typeof usedKey>): string => (usedKey(...use)?.mode ?? 'live').toUpperCase();

/** Whether new bots trade on the same account as the user. False while unknown. */
export function sharesKey(exchange: string): boolean {
  const key = usedKey(exchange, 'user');
  return key !== undefined && key === usedKey(exchange, 'bot');
}
