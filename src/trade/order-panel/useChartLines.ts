import { useEffect } from 'react';
import { areDifferent } from '#core/query/areDifferent';
import { type ChartOrderPreview, chartOrderPreviewStore } from '#core/stores/chartOrderPreviewStore';

/** Draws what a mode would order on the chart, as long as that mode is the one in use. */
export function useChartLines(lines: ChartOrderPreview | null, isShown: boolean): void {
  useEffect(() => {
    const { preview, setPreview } = chartOrderPreviewStore.getState();
    if (isShown && areDifferent(preview, lines)) setPreview(lines);
  });
}
