import { numberOrNull } from '#base/numberOrNull';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { useBotResults } from '#core/data/bots/useBotResults';
import { positionsQuery } from '#core/data/trading/positions';
import { tradingAccess } from '#core/data/tradingAccess';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

/**
 * Unrealised profit of the user's positions and of live bots, at the prices of their lists. Null while unknown.
 */
export function useUnrealised() {
  const positions = useServiceQuery(positionsQuery());
  const gridBots = useServiceQuery(gridBotsQuery());
  const dcaBots = useServiceQuery(dcaBotsQuery());
  const open = positions.data ?? [];
  const all = [...(gridBots.data?.items ?? []), ...(dcaBots.data?.items ?? [])];
  const resultOf = useBotResults(all);
  const held = all
    .filter(({ status }) => status === 'running' || status === 'paused')
    .map((bot) => resultOf(bot).unrealized ?? 0);
  // Without an exchange key the query does not run, and no position can be open.
  const hasNoKey = useLiveValue(tradingAccess) === 'none';
  const manual = positions.data || hasNoKey ? sum(open.map(({ upnl_usd }) => numberOrNull(upnl_usd) ?? 0)) : null;
  const bots = gridBots.data && dcaBots.data ? sum(held) : null;
  return {
    manual,
    bots,
    total: manual === null || bots === null ? null : manual + bots,
    isActive: open.length > 0 || held.some((amount) => amount !== 0),
    /** Whether a part could not be refreshed. */
    isOld: [positions, gridBots, dcaBots].some(({ isError }) => isError),
    /** Whether every part has been fetched since the screen was opened. Until then, data may be from another day. */
    isKnown: [positions, gridBots, dcaBots].every(({ isFetchedAfterMount, data }) => isFetchedAfterMount && data),
  };
}
