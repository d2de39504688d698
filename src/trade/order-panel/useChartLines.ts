import { useEffect } from 'react';
import { areDifferent } from '#core/query/areDifferent';
import { type ChartOrderPreview, chartOrderPreviewStore } from '#core/stores/chartOrderPreviewStore';

/** A chart is drawn anew for each change of its lines: typing must not wait for that. */
const SETTLED_MS = 150;

/** Draws what a mode would order on the chart, as long as that mode is the one in use. */
export function useChartLines(lines: ChartOrderPreview | null, isShown: boolean): void {
  useEffect(() => {
    const { preview, setPreview } = chartOrderPreviewStore.getState();
    if (!isShown || !areDifferent(preview, lines)) return;
    const timer = setTimeout(() => setPreview(lines), SETTLED_MS);
    return () => clearTimeout(timer);
  });
}
