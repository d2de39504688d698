import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import type { ChartCardProps } from '#chart/ChartCardProps';
import { CHART_TIMEFRAMES, type ChartTimeframe, tfOfCode } from '#charting/chartTimeframes';
import { systemInfoQuery } from '#core/data/system';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { ChartSlot } from '#core/stores/replayStore';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { TimeframeCode } from '#records/units';

const FIRST_TIMEFRAME = '15m';

/** Timeframe of a chart, and how to pick another one. */
export function useTimeframe(slot: ChartSlot, { initialTf, onTfChange, isTraded = true }: ChartCardProps) {
  const [wanted] = useState(() => CHART_TIMEFRAMES.find((label) => label === initialTf));
  const [timeframe, pickTimeframe] = useState<ChartTimeframe>(wanted ?? FIRST_TIMEFRAME);
  const reportTimeframe = useEffectEvent((label: ChartTimeframe) => onTfChange?.(label));
  useEffect(() => reportTimeframe(timeframe), [timeframe]);

  // Only the first answer of the service counts, and only if no timeframe was chosen before.
  const { data: usual } = useServiceQuery(systemInfoQuery(), { select: (info) => info.chart_default_tf });
  const [isDefaultSeen, setIsDefaultSeen] = useState(false);
  if (usual && !isDefaultSeen) {
    setIsDefaultSeen(true);
    if (!wanted && timeframe === FIRST_TIMEFRAME) pickTimeframe(tfOfCode(usual) ?? timeframe);
  }

  const target = useStore(zoneAutoDetectStore, ({ chartTfTarget }) => chartTfTarget);
  const takeTarget = useEffectEvent((code: TimeframeCode) => {
    const { pair, setChartTfTarget } = zoneAutoDetectStore.getState();
    // A timeframe that is requested together with a pair goes to the main chart.
    if (slot === 'form' || (pair ? slot !== 'utama' : !isTraded)) return;
    const label = tfOfCode(code);
    if (label) pickTimeframe(label);
    setChartTfTarget(null);
  });
  useEffect(() => {
    if (target !== null) takeTarget(target);
  }, [target]);
  return [timeframe, pickTimeframe] as const;
}
