import type { IChartApiBase, IPrimitivePaneRenderer, ISeriesApi, SeriesType, Time } from 'lightweight-charts';
import { paintScaleTexts } from './paintScaleTexts';
import type { AxisLabel, ScaleContent } from './ScaleContent';

/** Black or white, by how bright a hex colour is. */
function readableOn(color: string): string {
  const [red = 0, green = 0, blue = 0] = (color.match(/[\da-f]{2}/gi) ?? []).map((pair) => Number.parseInt(pair, 16));
  return 0.3 * red + 0.59 * green + 0.11 * blue > 160 ? '#000000' : '#ffffff';
}

interface Size {
  readonly width: number;
  readonly height: number;
}

const renderer = (paint: (g: CanvasRenderingContext2D, size: Size) => void): IPrimitivePaneRenderer => ({
  draw: (target) =>
    target.useMediaCoordinateSpace(({ context, mediaSize }) => {
      // A fault in here would leave the bars undrawn.
      try {
        paint(context, mediaSize);
      } catch (fault) {
        reportError(fault);
      }
    }),
});

/** Paints content by the scale of a series, within the kit's redraw. Answers how to ask for a redraw. */
export function attachContent(series: ISeriesApi<SeriesType, Time>, content: ScaleContent): () => void {
  const below = renderer((g) => content.paintBelowBars(g));
  const over = renderer((g) => content.paintOverBars(g));
  const paneViews = [
    { zOrder: () => 'bottom' as const, renderer: () => below },
    { zOrder: () => 'normal' as const, renderer: () => over },
  ];
  const texts = renderer((g, size) => {
    const shown = content.texts?.() ?? [];
    if (chart && shown.length > 0) paintScaleTexts(g, size, shown, series, chart.options().layout);
  });
  const axisViews = [{ renderer: () => texts }];
  const viewOf = ({ value, text, color, textColor = () => readableOn(color()) }: AxisLabel) => ({
    coordinate: () => series.priceToCoordinate(value()) ?? 0,
    text,
    textColor,
    backColor: color,
    visible: () => Number.isFinite(value()),
  });
  let labels: readonly AxisLabel[] = [];
  let labelViews = labels.map(viewOf);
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
        labelViews = labels.map(viewOf);
      }
      return labelViews;
    },
  });
  return () => redraw();
}
