import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { credentialsQuery, deleteCredentialMutation } from '#core/data/exchangeKeys';
import { positionsQuery } from '#core/data/trading/positions';
import { lookUp } from '#core/query/lookUp';
import { queryClient } from '#core/query/queryClient';
import type { Question } from '#core/stores/questionStore';
import { botSlot } from '#engines/bots/accountSlot';
import { translate } from '#i18n/catalogue';
import type { KeySlot } from '#records/units';

interface Key {
  readonly exchange: string;
  readonly slot_type?: KeySlot;
}

/** Number of open positions and of bots that trade with a key. Each is undefined if it could not be looked up. */
async function countDependents({ exchange, slot_type }: Key) {
  const [positions, grid, dca] = await Promise.all([
    lookUp(queryClient.fetchQuery(positionsQuery())),
    lookUp(queryClient.fetchQuery(gridBotsQuery())),
    lookUp(queryClient.fetchQuery(dcaBotsQuery())),
  ]);
  const keys = queryClient.getQueryData(credentialsQuery().queryKey)?.items ?? [];
  const ofExchange = keys.filter((key) => key.exchange === exchange);
  const slotOfBots = botSlot(ofExchange[0]?.account_mode);
  /** The only key of an exchange trades everything there. */
  const isUsed = (at: string, slot: KeySlot) => at === exchange && (ofExchange.length < 2 || slot === slot_type);
  const bots = grid && dca && [...grid.items, ...dca.items].filter(({ status }) => status !== 'terminated');
  return {
    positions: positions?.filter((each) =>
      isUsed(each.exchange, each.source === 'AUTO' ? slotOfBots : 'single_or_manual'),
    ).length,
    bots: bots?.filter((bot) => isUsed(bot.exchange, bot.accountSlot ?? slotOfBots)).length,
  };
}

/** Revokes a key. The question before names what depends on it. */
export const revokeKeyMutation = {
  ...deleteCredentialMutation,
  async asks(key: Parameters<typeof deleteCredentialMutation.request>[1]): Promise<Question> {
    const { exchange, mode, slot_type } = key;
    const dependents = Object.entries(await countDependents(key)).filter(([, count]) => count !== 0);
    return {
      title: `Revoke ${exchange.toUpperCase()} ${mode}${slot_type === 'bot' ? ' bot slot' : ''} credential?`,
      consequences: [
        ...dependents.map(([what, count]) =>
          translate(`slotCard.${what}${count === undefined ? 'NotKnown' : 'Depend'}`, { count }),
        ),
        translate('slotCard.accountHidden'),
      ],
      confirmLabel: translate('slotCard.revoke'),
    };
  },
};
