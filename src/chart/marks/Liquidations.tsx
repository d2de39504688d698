import { useMemo } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { timeframeSeconds } from '#engines/candles/timeframeSeconds';
import { liquidationMarks } from './liquidationMarks';
import { useLiquidations } from './useLiquidations';
import { useMarks } from './useMarks';

/** Marks the bars in which other traders' positions were liquidated. */
export function Liquidations() {
  const { pair, exchange, code, props } = useChartScene();
  const isShown = props.showLiquidations !== false;
  const events = useLiquidations(isShown ? pair.sym : '', exchange);
  useMarks(useMemo(() => liquidationMarks(events, timeframeSeconds(code)), [events, code]));
  return null;
}
