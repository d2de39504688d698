import { useEffect, useEffectEvent, useRef } from 'react';
import { areDifferent } from '#core/query/areDifferent';
import { type ChartOrderPreview, chartOrderPreviewStore } from '#core/stores/chartOrderPreviewStore';

/** A chart is drawn anew for each change of its lines: typing must not wait for that. */
const PAUSE_MS = 150;

/** Draws what a mode would order on the chart, as long as that mode is the one in use. */
export function useChartLines(lines: ChartOrderPreview | null, isShown: boolean): void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const draw = useEffectEvent(() => {
    timer.current = undefined;
    if (isShown) chartOrderPreviewStore.getState().setPreview(lines);
  });
  // Prices change the lines all the time, so the wait never begins anew: it ends with the newest ones.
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
