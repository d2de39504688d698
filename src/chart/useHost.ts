import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { afterPainting } from '#base/afterPainting';
import type { ChartHost } from '#charting/ChartHost';
import type { ChartLook } from '#charting/ChartLook';
import { createChartHost } from '#charting/createChartHost';

/** Milliseconds to wait for candles. Users may then want another pair or timeframe, so the chart comes without them. */
const PATIENCE_MS = 1000;

/**
 * Creates the chart in `stage`. An empty chart takes as long to paint as a full one. So everything around it is painted
 * first, and the chart is created when there are candles to draw, and hidden until then.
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
