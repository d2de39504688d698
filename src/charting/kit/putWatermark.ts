/*
 * Puts an image, up to two centred lines of text, or both on the first pane. Each kind is a
 * primitive of its own, and the returned function detaches those that were made.
 */
import { createImageWatermark, createTextWatermark, type IChartApiBase, type Time } from 'lightweight-charts';
import type { Stop } from '#base/Stop';
import type { Watermark } from '#charting/ChartLook';

const FONT = 'Inter, system-ui, -apple-system, sans-serif';

/** Draws a watermark behind the bars. Returns how to remove it. */
export function putWatermark(chart: IChartApiBase<Time>, { image, text, subtext, isOnDark }: Watermark): Stop {
  const [pane] = chart.panes();
  if (!pane) return () => {};
  // Opacity depends on the ground: the large text is white at 0.09 on dark, but navy at 0.075 on
  // light.
  const color = (onDark: number, onLight: number) =>
    isOnDark ? `rgba(255, 255, 255, ${onDark})` : `rgba(15, 23, 42, ${onLight})`;
  const lines = [
    text && { text, fontSize: 46, fontStyle: 'bold', fontFamily: FONT, color: color(0.09, 0.075) },
    subtext && { text: subtext, fontSize: 15, fontStyle: '600', fontFamily: FONT, color: color(0.075, 0.06) },
  ].filter((line) => typeof line === 'object');
  const parts = [
    image && createImageWatermark(pane, image, { maxHeight: 150, padding: 0, alpha: isOnDark ? 0.05 : 0.045 }),
    lines.length > 0 && createTextWatermark(pane, { horzAlign: 'center', vertAlign: 'center', lines }),
  ];
  return () => {
    for (const part of parts) if (part) part.detach();
  };
}
