import { useEffect, useEffectEvent, useState } from 'react';
import type { ChartCardProps } from '#chart/ChartCardProps';
import { CHART_TIMEFRAMES, type ChartTimeframe } from '#charting/chartTimeframes';

/** The timeframe of a chart, and how to pick another one. */
export function useTimeframe({ initialTf, onTfChange }: ChartCardProps) {
  const [timeframe, pickTimeframe] = useState<ChartTimeframe>(
    () => CHART_TIMEFRAMES.find((label) => label === initialTf) ?? '15m',
  );
  const tell = useEffectEvent((label: ChartTimeframe) => onTfChange?.(label));
  useEffect(() => tell(timeframe), [timeframe]);
  return [timeframe, pickTimeframe] as const;
}
