/*
 * Extends the mutation that deletes a key with the question to ask beforehand. `asks` looks at the
 * cached keys of the exchange first and skips the counting when another key takes over. Otherwise
 * `countDependents` fetches positions, pending orders and bots, and each count that isn't zero
 * becomes a sentence of the question.
 */
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { credentialsQuery, deleteCredentialMutation } from '#core/data/exchangeKeys';
import { ordersQuery } from '#core/data/trading/orders';
import { positionsQuery } from '#core/data/trading/positions';
import { lookUp } from '#core/query/lookUp';
import { queryClient } from '#core/query/queryClient';
import type { Question } from '#core/stores/questionStore';
import { botSlot } from '#engines/bots/accountSlot';
import { translate } from '#i18n/catalogue';
import type { Position } from '#records/trading';
import type { KeySlot } from '#records/units';

interface Key {
  readonly exchange: string;
  readonly slot_type?: KeySlot;
}

/**
 * Reads the cache without requesting anything. A list that has not been loaded gives no keys, and
 * `countDependents` then treats the key as the exchange's only one.
 */
const keysOf = (exchange: string) =>
  (queryClient.getQueryData(credentialsQuery().queryKey)?.items ?? []).filter((key) => key.exchange === exchange);

/** Number of positions, orders and bots that trade with a key. Each is undefined if it could not be looked up. */
async function countDependents({ exchange, slot_type }: Key) {
  const [positions, orders, grid, dca] = await Promise.all([
    lookUp(queryClient.fetchQuery(positionsQuery())),
    lookUp(queryClient.fetchQuery(ordersQuery('pending'))),
    lookUp(queryClient.fetchQuery(gridBotsQuery())),
    lookUp(queryClient.fetchQuery(dcaBotsQuery())),
  ]);
  const ofExchange = keysOf(exchange);
  const slotOfBots = botSlot(ofExchange[0]?.account_mode);
  /** The only key of an exchange trades everything there. */
  const isUsed = (at: string, slot: KeySlot) => at === exchange && (ofExchange.length < 2 || slot === slot_type);
  // With two keys on an exchange, an entry counts only if its slot is that of the key: the bots'
  // slot for the source `AUTO`, `single_or_manual` for any other source.
  const isTraded = (each: Pick<Position, 'exchange' | 'source'>) =>
    isUsed(each.exchange, each.source === 'AUTO' ? slotOfBots : 'single_or_manual');
  // Needs both lists. If one is undefined the result is too, since a count of the other alone
  // would look complete.
  const bots = grid && dca && [...grid.items, ...dca.items].filter(({ status }) => status !== 'terminated');
  return {
    positions: positions?.filter(isTraded).length,
    orders: orders?.data.filter(isTraded).length,
    bots: bots?.filter((bot) => isUsed(bot.exchange, bot.accountSlot ?? slotOfBots)).length,
  };
}

/** Revokes a key. The question before names what depends on it. */
export const revokeKeyMutation = {
  ...deleteCredentialMutation,
  async asks(key: Parameters<typeof deleteCredentialMutation.request>[1]): Promise<Question> {
    const { exchange, mode, slot_type } = key;
    const [first, second] = keysOf(exchange);
    // With one key for everything, a second one is hidden until it takes over.
    const isReplaced = second && first?.account_mode === 'shared';
    // Drops only an exact 0, so a failed lookup is still mentioned: positions 2, orders 0 and bots
    // undefined give `slotCard.positionsDepend` and `slotCard.botsNotKnown`.
    const dependents = Object.entries(isReplaced ? {} : await countDependents(key)).filter(([, count]) => count !== 0);
    return {
      title: `Revoke ${exchange.toUpperCase()} ${mode}${slot_type === 'bot' ? ' bot slot' : ''} credential?`,
      consequences: [
        ...dependents.map(([what, count]) =>
          translate(`slotCard.${what}${count === undefined ? 'NotKnown' : 'Depend'}`, { count }),
        ),
        translate(isReplaced ? 'slotCard.otherKeyTrades' : 'slotCard.accountHidden'),
      ],
      confirmLabel: translate('slotCard.revoke'),
    };
  },
};
