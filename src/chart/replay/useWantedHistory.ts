import { useChartScene } from '#chart/ChartScene';
import { targetBars } from '#chart-tools/replay/historySize';
import type { WantedHistory } from '#chart-tools/replay/pageBack';
import { replayPolicyQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';

/** The history that a replay on this chart needs, with as many bars as the service allows. */
export function useWantedHistory(): WantedHistory {
  const { pair, code, exchange } = useChartScene();
  const { data: policy } = useServiceQuery(replayPolicyQuery());
  return { symbol: pair.sym, tf: code, exchange: exchange || 'default', targetBars: targetBars(code, policy) };
}
