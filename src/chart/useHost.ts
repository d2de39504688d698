import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { afterPainting } from '#base/afterPainting';
import type { ChartHost } from '#charting/ChartHost';
import type { ChartLook } from '#charting/ChartLook';
import { createChartHost } from '#charting/createChartHost';

/** After this users may want another pair or timeframe, candles or not. */
const PATIENCE_MS = 1000;

/**
 * The chart in an element. What stands around it is painted first, and an empty chart takes as long to paint as a full
 * one: it is made when there are candles to draw, and not seen before.
 */
export function useHost(
  stage: HTMLElement | null,
  look: Omit<ChartLook, 'decimals' | 'room' | 'watermark'>,
  isAnswered: boolean,
): ChartHost | null {
  const [host, setHost] = useState<ChartHost | null>(null);
  const [isPainted, setIsPainted] = useState(false);
  const [isPatient, setIsPatient] = useState(true);
  const [isDue, setIsDue] = useState(false);
  if (!isDue && isPainted && (isAnswered || !isPatient)) setIsDue(true);
  useEffect(() => afterPainting(() => setIsPainted(true)), []);
  useEffect(() => {
    const timer = setTimeout(() => setIsPatient(false), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);

  const firstLook = useRef(look);
  useLayoutEffect(() => {
    if (!stage || !isDue) return;
    const chart = createChartHost(stage, { ...firstLook.current, decimals: 2, room: 0, watermark: null });
    setHost(chart);
    stage.style.visibility = 'hidden';
    const stopHiding = chart.bars.onChange(() => {
      stage.style.visibility = '';
      stopHiding();
    });
    return () => {
      setHost(null);
      chart.close();
    };
  }, [stage, isDue]);
  useEffect(() => host?.style(look), [host, look]);
  return host;
}
