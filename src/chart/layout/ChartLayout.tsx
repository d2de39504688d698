import type { Ref } from 'react';
import { Place } from '#charting/places';
import type { Theme } from '#ui/theme';
import './chartLayout.css';

interface ChartLayoutProps {
  readonly ref: Ref<HTMLElement>;
  readonly theme: Theme;
  readonly isFullscreen: boolean;
  /** Height of the candles in px. */
  readonly height: number | undefined;
  /** Called with the element to draw the chart into. */
  readonly onStage: (stage: HTMLElement | null) => void;
}

/** The card around a chart, with the places where layers put their controls. */
export function ChartLayout({ ref, theme, isFullscreen, height, onStage }: ChartLayoutProps) {
  return (
    <section
      ref={ref}
      className="card chart-card"
      data-chart-theme={theme}
      // The controls around the candles have the chart's theme.
      data-theme={theme}
    >
      <Place name="toolbar" className="chart-toolbar" />
      <Place name="strip" />
      <div className="chart-body">
        <Place name="rail" />
        <div className="chart-stage" style={isFullscreen ? undefined : { height }}>
          <div ref={onStage} className="chart-canvas" />
          <Place name="hint" className="chart-hint" />
          <Place name="stage" />
        </div>
      </div>
      <Place name="below" />
    </section>
  );
}
