import { useEffect } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { useOnHost } from '#chart/useOnHost';
import type { ChartHost } from '#charting/ChartHost';
import { timeframeSeconds } from '#engines/candles/timeframeSeconds';
import { liquidationMarks } from './liquidationMarks';
import { useLiquidations } from './useLiquidations';

const addMarks = (host: ChartHost) => host.marks();

/** Marks the bars in which other traders' positions were closed by force. */
export function Liquidations() {
  const { pair, exchange, code, props } = useChartScene();
  const isShown = props.showLiquidations !== false;
  const events = useLiquidations(isShown ? pair.sym : '', exchange);
  const marks = useOnHost(addMarks);
  useEffect(() => marks?.show(liquidationMarks(events, timeframeSeconds(code))), [marks, events, code]);
  return null;
}
