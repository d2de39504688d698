import { createContext, useContext, useEffect, useMemo } from 'react';
import type { GivenLinesProps } from '#chart/ChartCardProps';
import { useChartScene } from '#chart/ChartScene';
import { extraLines } from './extraLines';
import { gridLines } from './gridLines';
import { usePriceLines } from './usePriceLines';

/** Apart from what the other layers know: in a form these lines move with every key, and nothing else does. */
export const GivenLinesContext = createContext<GivenLinesProps>({});

/** The lines that the screen around the chart wants to see: a grid bot's levels, and others. */
export function GivenLines() {
  const { gridLevels, extraPriceLines, onGridBoundaryDrag } = useContext(GivenLinesContext);
  usePriceLines(useMemo(() => gridLines(gridLevels ?? [], onGridBoundaryDrag), [gridLevels, onGridBoundaryDrag]));
  usePriceLines(useMemo(() => extraLines(extraPriceLines ?? []), [extraPriceLines]));

  // Whoever is to drag the boundaries has to see them.
  const { host } = useChartScene();
  const [low, high] = onGridBoundaryDrag ? [gridLevels?.[0], gridLevels?.at(-1)] : [];
  useEffect(() => {
    if (low === undefined || high === undefined) return;
    host.fitAlso([low, high]);
    return () => host.fitAlso([]);
  }, [host, low, high]);
  return null;
}
