import type { IChartApiBase, IPrimitivePaneRenderer, ISeriesApi, SeriesType, Time } from 'lightweight-charts';
import { paintScaleTexts } from './paintScaleTexts';
import { readableOn } from './readableOn';
import type { AxisLabel, ScaleContent } from './ScaleContent';

const HALF_LABEL = 8;

/** A label, worked out once per redraw: `lightweight-charts` reads each field many times to keep labels apart. */
function createLabelView({ value, text, color, textColor }: AxisLabel) {
  let isVisible = false;
  let y = 0;
  let written = '';
  let back = '';
  let front = '';
  return {
    read(series: ISeriesApi<SeriesType, Time>): void {
      const now = value();
      isVisible = Number.isFinite(now);
      if (!isVisible) return;
      y = series.priceToCoordinate(now) ?? 0;
      written = text();
      // Values out of sight are labelled at the edge with an arrow, the furthest ones outermost.
      const above = -y;
      const below = y - series.getPane().getHeight();
      if (above > 0) {
        y = HALF_LABEL - above / (above + 1);
        written = `↑${written}`;
      } else if (below > 0) {
        y -= below + HALF_LABEL - below / (below + 1);
        written = `↓${written}`;
      }
      if (back === color() && !textColor) return;
      back = color();
      front = textColor?.() ?? readableOn(back);
    },
    coordinate: () => y,
    text: () => written,
    textColor: () => front,
    backColor: () => back,
    visible: () => isVisible,
  };
}

interface Size {
  readonly width: number;
  readonly height: number;
}

const renderer = (paint: (g: CanvasRenderingContext2D, size: Size) => void): IPrimitivePaneRenderer => ({
  draw: (target) =>
    target.useMediaCoordinateSpace(({ context, mediaSize }) => {
      // An error in here would leave the bars undrawn.
      try {
        paint(context, mediaSize);
      } catch (fault) {
        reportError(fault);
      }
    }),
});

/**
 * Paints `content` by the scale of `series`, within the redraw of `lightweight-charts`. Returns a function that asks
 * for a redraw.
 */
export function attachContent(series: ISeriesApi<SeriesType, Time>, content: ScaleContent): () => void {
  const below = renderer((g) => content.paintBelowBars(g));
  const over = renderer((g) => content.paintOverBars(g));
  const paneViews = [
    { zOrder: () => 'bottom' as const, renderer: () => below },
    { zOrder: () => 'normal' as const, renderer: () => over },
  ];
  const texts = renderer((g, size) => {
    const shown = content.texts?.() ?? [];
    if (chart && shown.length > 0) paintScaleTexts(g, size, shown, series, { ...chart.options().layout, labels });
  });
  const axisViews = [{ renderer: () => texts }];
  let labels: readonly AxisLabel[] = [];
  let labelViews: readonly ReturnType<typeof createLabelView>[] = [];
  let redraw = () => {};
  let chart: IChartApiBase<Time> | null = null;
  series.attachPrimitive({
    attached(given) {
      redraw = given.requestUpdate;
      chart = given.chart;
    },
    paneViews: () => paneViews,
    priceAxisPaneViews: () => axisViews,
    priceAxisViews() {
      if (labels !== content.labels()) {
        labels = content.labels();
        labelViews = labels.map(createLabelView);
      }
      for (const { read } of labelViews) read(series);
      return labelViews;
    },
  });
  return () => redraw();
}
