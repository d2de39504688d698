import type { Ref } from 'react';
import { Place } from '#charting/places';
import { classes } from '#ui/classes';
import type { Theme } from '#ui/theme';
import type { Fullscreen } from './useFullscreen';
import './chartLayout.css';

interface ChartLayoutProps {
  readonly ref: Ref<HTMLElement>;
  readonly theme: Theme;
  readonly fullscreen: Fullscreen;
  /** Height of the candles in px. */
  readonly height: number | undefined;
  /** Called with the element to draw the chart into. */
  readonly onStage: (stage: HTMLElement | null) => void;
}

/** The card around a chart, with the places where layers put their controls. */
export function ChartLayout({ ref, theme, fullscreen, height, onStage }: ChartLayoutProps) {
  return (
    <section
      ref={ref}
      className={classes('card', 'chart-card', fullscreen.isPseudo && 'is-pseudo-fullscreen')}
      data-chart-theme={theme}
      // The controls around the candles have the chart's theme.
      data-theme={theme}
    >
      <Place name="toolbar" className="chart-toolbar" />
      <Place name="strip" />
      <div className="chart-body">
        <Place name="rail" />
        <div className="chart-stage" style={fullscreen.isOn ? undefined : { height }}>
          <div ref={onStage} className="chart-canvas" />
          <Place name="hint" className="chart-hint" />
          <Place name="stage" />
        </div>
      </div>
      <Place name="below" />
    </section>
  );
}
