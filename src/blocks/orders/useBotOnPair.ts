import { symbolUsageQuery } from '#core/data/bots/builderQueries';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { sharesKey } from '#core/data/keyMode';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';

/** Warning that an order is refused, because a bot trades its pair on the same account. Null while unknown. */
export function useBotOnPair(pair: string, exchange: string): string | null {
  const t = useTranslate();
  // `sharesKey` only reads the keys, so this renders again when they change.
  useServiceQuery(credentialsQuery());
  // The answer is about the account of new bots.
  const asked = symbolUsageQuery(sharesKey(exchange) ? exchange : '', pair);
  const { data: usage } = useServiceQuery(asked, { poll: 60_000 });
  if (!usage?.grid_active && !usage?.dca_active) return null;
  const bot = t(usage.grid_active ? 'dcaBuilder.sharedConflictGrid' : 'gridBuilder.sharedDca');
  return t('orderPanel.botOnPair', { bot, pair, exchange });
}
