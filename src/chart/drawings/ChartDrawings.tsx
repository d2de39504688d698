import { useLayoutEffect, useMemo } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { createDrawingDesk } from '#chart-tools/drawings/createDrawingDesk';

/** What the user draws on the chart. */
export function ChartDrawings() {
  const { host, pair, timeframe } = useChartScene();
  const desk = useMemo(() => createDrawingDesk(() => host.space), [host]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was begun or selected is for the bars it was seen on
  useLayoutEffect(() => desk.show(pair.sym), [desk, pair.sym, timeframe]);
  return null;
}
