/*
 * Creates a chart on a bare element and fills it with generated bars and sample plots. The chart
 * lives outside React: one effect creates and closes it, and state hands it to the sample layer
 * and to a second effect that applies the theme.
 */
import { useEffect, useRef, useState } from 'react';
import type { ChartHost } from '#charting/ChartHost';
import { CHART_THEMES } from '#charting/ChartPalette';
import { createChartHost } from '#charting/createChartHost';
import { ChartPlaces, Place } from '#charting/places';
import { useThemeContext } from '#ui/useThemeContext';
import { SampleLayer } from './charting/SampleLayer';
import { sampleBars } from './charting/sampleBars';
import { samplePlots } from './charting/samplePlots';
import './charting/chartHost.css';

const BARS = sampleBars(10_000);

/** Chart host without the application around it. Tests use it as `window.chartHost`. */
export default function ChartHostPage() {
  const { theme } = useThemeContext();
  const stage = useRef<HTMLDivElement>(null);
  const [host, setHost] = useState<ChartHost | null>(null);

  useEffect(() => {
    if (!stage.current) return;
    // Starts dark whatever the theme is. Reading `theme` here would make it a dependency and
    // rebuild the chart at each switch; the effect below restyles it instead.
    const chart = createChartHost(stage.current, {
      palette: CHART_THEMES.dark,
      hasGrid: true,
      crosshair: 'cross',
      timeZone: 'Asia/Jakarta',
      decimals: 1,
      room: 300,
      watermark: null,
    });
    Object.assign(window, { chartHost: chart });
    chart.bars.open('live').show(BARS);
    // From 9850 to 10011: the last 150 bars, and on past the last index, 9999.
    chart.view.show({ from: BARS.length - 150, to: BARS.length + 11 });
    samplePlots(chart);
    setHost(chart);
    // Clears the state too, so that no later render passes on a closed chart.
    return () => {
      setHost(null);
      chart.close();
    };
  }, []);
  useEffect(() => host?.style({ palette: CHART_THEMES[theme] }), [host, theme]);

  return (
    <ChartPlaces>
      <Place name="toolbar" />
      <div ref={stage} className="chart-host-stage" />
      {host && <SampleLayer host={host} />}
    </ChartPlaces>
  );
}
