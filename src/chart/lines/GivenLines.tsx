import { createContext, useContext, useEffect, useMemo } from 'react';
import type { GivenLinesProps } from '#chart/ChartCardProps';
import { useChartScene } from '#chart/ChartScene';
import { extraLines } from './extraLines';
import { gridLines } from './gridLines';
import { usePriceLines } from './usePriceLines';

/** A context of its own: in a form these lines change with every key, and other layers must not render again. */
export const GivenLinesContext = createContext<GivenLinesProps>({});

/** Lines that the screen gives to its chart: levels of a grid bot, and others. */
export function GivenLines() {
  const { gridLevels, extraPriceLines, onGridBoundaryDrag } = useContext(GivenLinesContext);
  usePriceLines(useMemo(() => gridLines(gridLevels ?? [], onGridBoundaryDrag), [gridLevels, onGridBoundaryDrag]));
  usePriceLines(useMemo(() => extraLines(extraPriceLines ?? []), [extraPriceLines]));

  // Keeps the boundaries visible, so that the user can drag them.
  const { host } = useChartScene();
  const [low, high] = onGridBoundaryDrag ? [gridLevels?.[0], gridLevels?.at(-1)] : [];
  useEffect(() => {
    if (low === undefined || high === undefined) return;
    host.fitAlso([low, high]);
    return () => host.fitAlso([]);
  }, [host, low, high]);
  return null;
}
