/*
 * Creates a chart host with fixed settings, fills its live source with bars and lays the
 * indicators over them. The host, source and layer all go back to the caller, who can add bars
 * through the source and has to close the host.
 */
import { createIndicatorLayer } from '#chart/indicators/createIndicatorLayer';
import { CHART_THEMES } from '#charting/ChartPalette';
import { createChartHost } from '#charting/createChartHost';
import type { Indicator } from '#engines/indicators/Indicator';
import { defaultEntries } from '#engines/indicators/indicatorConfig';
import type { Candle } from '#records/market';

const palette = CHART_THEMES.dark;

/** Our chart as the chart card makes it, with volume and indicators. */
export function ownChart(element: HTMLElement, bars: readonly Candle[], indicators: readonly Indicator[]) {
  const host = createChartHost(element, {
    palette,
    hasGrid: true,
    crosshair: 'cross',
    timeZone: 'Asia/Jakarta',
    decimals: 1,
    room: 300,
    watermark: null,
  });
  const source = host.bars.open('live');
  source.show(bars);
  const layer = createIndicatorLayer(host);
  // An indicator with several default entries appears once for each of them.
  layer.show(
    indicators.flatMap((indicator) => defaultEntries(indicator).map((entry) => ({ indicator, entry }))),
    palette,
  );
  return { host, source, layer };
}
