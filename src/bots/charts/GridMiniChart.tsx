import { useMemo } from 'react';
import { isPositive } from '#base/isPositive';
import type { ExtraPriceLine, FillMarker } from '#chart/ChartCardProps';
import { extraLines } from '#chart/lines/extraLines';
import { gridLines } from '#chart/lines/gridLines';
import { fillMarks } from '#chart/marks/FillMarks';
import type { TimeframeCode } from '#records/units';
import { BotChart } from './BotChart';
import type { LegendItem } from './BotChartProps';

interface GridMiniChartProps {
  readonly symbol: string;
  readonly exchange: string;
  /** Lowest first. */
  readonly gridLevels: readonly number[];
  readonly fillMarkers?: readonly FillMarker[];
  /** Resting orders, average entry, stop loss, liquidation. One with a title is labelled on the scale, unless it says not. */
  readonly overlayLines?: readonly ExtraPriceLine[];
  readonly warnChips?: readonly string[];
  readonly legend?: readonly LegendItem[];
  readonly initialTf?: TimeframeCode;
  /** Of the candles, in px. */
  readonly height?: number;
}

/** A grid bot on its pair's candles. */
export function GridMiniChart(props: GridMiniChartProps) {
  const { gridLevels, fillMarkers, overlayLines, warnChips, initialTf = '60', height = 320, ...chart } = props;
  const lines = useMemo(
    () => [
      ...gridLines(gridLevels),
      ...extraLines((overlayLines ?? []).map((line) => ({ axisLabel: Boolean(line.title), ...line }))),
    ],
    [gridLevels, overlayLines],
  );
  const marks = useMemo(() => fillMarks(fillMarkers), [fillMarkers]);
  const range = useMemo(() => [gridLevels[0], gridLevels.at(-1)].filter(isPositive), [gridLevels]);
  return (
    <BotChart
      {...chart}
      tf={initialTf}
      height={height}
      lines={lines}
      marks={marks}
      inSight={range}
      warnings={warnChips}
    />
  );
}
