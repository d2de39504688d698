import { useMemo } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { extraLines } from './extraLines';
import { gridLines } from './gridLines';
import { usePriceLines } from './usePriceLines';

/** The lines that the screen around the chart wants to see: a grid bot's levels, and others. */
export function GivenLines() {
  const { gridLevels, extraPriceLines, onGridBoundaryDrag } = useChartScene().props;
  usePriceLines(useMemo(() => gridLines(gridLevels ?? [], onGridBoundaryDrag), [gridLevels, onGridBoundaryDrag]));
  usePriceLines(useMemo(() => extraLines(extraPriceLines ?? []), [extraPriceLines]));
  return null;
}
