import { useEffect, useEffectEvent, useRef } from 'react';
import { areDifferent } from '#core/query/areDifferent';
import { type ChartOrderPreview, chartOrderPreviewStore } from '#core/stores/chartOrderPreviewStore';

/** Milliseconds between updates of the lines. Each one redraws the chart, and typing must not wait for that. */
const PAUSE_MS = 150;

/** Draws the order of a mode on the chart while that mode is shown. */
export function useChartLines(lines: ChartOrderPreview | null, isShown: boolean): void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const draw = useEffectEvent(() => {
    timer.current = undefined;
    if (isShown) chartOrderPreviewStore.getState().setPreview(lines);
  });
  // Prices change the lines all the time, so the timer is never restarted. It draws the newest lines.
  useEffect(() => {
    const { preview } = chartOrderPreviewStore.getState();
    if (isShown && areDifferent(preview, lines)) timer.current ??= setTimeout(draw, PAUSE_MS);
  });
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      timer.current = undefined;
    },
    [],
  );
}
