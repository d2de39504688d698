import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import type { ChartCardProps } from '#chart/ChartCardProps';
import { CHART_TIMEFRAMES, type ChartTimeframe, tfOfCode } from '#charting/chartTimeframes';
import { systemInfoQuery } from '#core/data/system';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';

const FIRST_TIMEFRAME = '15m';

/** The timeframe of a chart, and how to pick another one. */
export function useTimeframe({ initialTf, onTfChange }: ChartCardProps) {
  const [timeframe, pickTimeframe] = useState<ChartTimeframe>(
    () => CHART_TIMEFRAMES.find((label) => label === initialTf) ?? FIRST_TIMEFRAME,
  );
  const tell = useEffectEvent((label: ChartTimeframe) => onTfChange?.(label));
  useEffect(() => tell(timeframe), [timeframe]);

  // Only the first word of the service counts, and only where nobody has chosen yet.
  const { data: usual } = useServiceQuery(systemInfoQuery(), { select: (info) => info.chart_default_tf });
  const [isDefaultSeen, setIsDefaultSeen] = useState(false);
  if (usual && !isDefaultSeen) {
    setIsDefaultSeen(true);
    if (timeframe === FIRST_TIMEFRAME) pickTimeframe(tfOfCode(usual) ?? timeframe);
  }

  const target = useStore(zoneAutoDetectStore, ({ chartTfTarget }) => chartTfTarget);
  useEffect(() => {
    if (target === null) return;
    const label = tfOfCode(target);
    if (label) pickTimeframe(label);
    zoneAutoDetectStore.getState().setChartTfTarget(null);
  }, [target]);
  return [timeframe, pickTimeframe] as const;
}
