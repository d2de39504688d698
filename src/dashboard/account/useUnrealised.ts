import { numberOrNull } from '#base/numberOrNull';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { useBotResults } from '#core/data/bots/useBotResults';
import { positionsQuery } from '#core/data/trading/positions';
import { useServiceQuery } from '#core/query/useServiceQuery';

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** What closing everything now would bring: the user's positions, and what bots hold, at the same prices as their lists. */
export function useUnrealised() {
  const positions = useServiceQuery(positionsQuery());
  const gridBots = useServiceQuery(gridBotsQuery());
  const dcaBots = useServiceQuery(dcaBotsQuery());
  const [open, grid, dca] = [positions.data ?? [], gridBots.data?.items ?? [], dcaBots.data?.items ?? []];
  const resultOf = useBotResults(grid, dca);
  const held = [...grid, ...dca]
    .filter(({ status }) => status === 'running' || status === 'paused')
    .map((bot) => resultOf(bot).unrealized ?? 0);
  const manual = sum(open.map(({ upnl_usd }) => numberOrNull(upnl_usd) ?? 0));
  const bots = sum(held);
  return {
    manual,
    bots,
    total: manual + bots,
    isActive: open.length > 0 || held.some((amount) => amount !== 0),
    /** All of it has been asked for since this was opened: nothing is left from another day. */
    isKnown: [positions, gridBots, dcaBots].every(({ isFetchedAfterMount, data }) => isFetchedAfterMount && data),
  };
}
