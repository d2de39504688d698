import { credentialsQuery } from '#core/data/exchangeKeys';
import { profileQuery } from '#core/data/profile';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { accountModeAt, botSlot } from '#engines/bots/accountSlot';
import type { BotCommon } from '#engines/bots/BotCommon';

/**
 * Returns a function for the text key of the account that a bot trades on, if new bots on its exchange use another one.
 * Null if they use the same.
 */
export function useBotAccounts(): (bot: Pick<BotCommon, 'exchange' | 'accountSlot'>) => string | null {
  const keys = useServiceQuery(credentialsQuery()).data?.items ?? [];
  const byDefault = useServiceQuery(profileQuery()).data?.account_mode;
  return ({ exchange, accountSlot }) => {
    const mode = accountModeAt(exchange, keys, byDefault);
    if (!mode || accountSlot === null || accountSlot === botSlot(mode)) return null;
    return accountSlot === 'bot' ? 'botMode.split' : 'botMode.shared';
  };
}
