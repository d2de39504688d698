import { queryClient } from '#core/query/queryClient';
import { accountModeAt, botSlot } from '#engines/bots/accountSlot';
import type { KeySlot } from '#records/units';
import { credentialsQuery } from './exchangeKeys';

/**
 * LIVE, DEMO or TESTNET: the mode of the key that is used on this exchange. Bots and AUTO have a key of their own
 * there, or share the user's. A bot keeps its `slot` when new bots use another one. LIVE while unknown.
 */
export function keyMode(exchange: string | null, by: 'user' | 'bot', slot?: KeySlot | null): string {
  const stored = queryClient.getQueryData(credentialsQuery().queryKey)?.items ?? [];
  const keys = stored.filter((key) => key.exchange === exchange?.toLowerCase());
  const isOfBots = by === 'bot' && (slot ?? botSlot(accountModeAt(exchange ?? '', keys, 'split'))) === 'bot';
  const key = keys.find(({ slot_type }) => (slot_type === 'bot') === isOfBots) ?? keys[0];
  return (key?.mode ?? 'live').toUpperCase();
}
