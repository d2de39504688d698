import type { ISeriesApi, LayoutOptions, SeriesType, Time } from 'lightweight-charts';
import type { ScaleText } from '#charting/ScaleTexts';
import type { AxisLabel } from './ScaleContent';

/** Left edge of the scale's own figures at this font size. */
const textLeft = (fontSize: number) => Math.round(5 + (fontSize / 12) * 5);

/** Pixels by which a text may move when its place is taken. Further away it would seem to be another price's. */
const SHIFTS = Array.from({ length: 41 }, (_, place) => (place % 2 ? 1 : -1) * Math.ceil(place / 2));

/** Half the height of an axis label, with room for half a text. */
const HALF_LABEL = 14;

interface ScaleLook extends LayoutOptions {
  /** Labels of the same scale. Like those of price lines, they cover the texts. */
  readonly labels: readonly AxisLabel[];
}

/** Writes `texts` beside the figures on the scale of `series`. */
export function paintScaleTexts(
  g: CanvasRenderingContext2D,
  { width, height }: { readonly width: number; readonly height: number },
  texts: readonly ScaleText[],
  series: ISeriesApi<SeriesType, Time>,
  { fontSize, fontFamily, background, labels }: ScaleLook,
): void {
  const format = series.priceFormatter();
  const taken = new Set<number>();
  const take = (y: number, half: number) => {
    for (let near = -half; near <= half; near += 1) taken.add(Math.round(y) + near);
  };
  const lines = series.priceLines().map((line) => line.options());
  const labelled = [
    ...labels.map(({ value }) => value()),
    ...lines.flatMap(({ axisLabelVisible, price }) => (axisLabelVisible ? price : [])),
  ];
  for (const price of labelled) take(series.priceToCoordinate(price) ?? Number.NaN, HALF_LABEL);
  g.font = `${fontSize}px ${fontFamily}`;
  g.textAlign = 'left';
  g.textBaseline = 'middle';

  const places: number[] = [];
  const placed = texts.flatMap(({ price, color }) => {
    const own = series.priceToCoordinate(price);
    if (own === null || own < 0 || own > height) return [];
    const shift = SHIFTS.find((by) => !taken.has(Math.round(own) + by));
    if (shift === undefined) return [];
    take(own + shift, fontSize);
    places.push(own + shift);
    return { price, color, own };
  });
  // Keeps the order of prices after texts were moved apart.
  places.sort((a, b) => a - b);
  placed.sort((a, b) => a.own - b.own);
  for (const [index, { price, color }] of placed.entries()) {
    const y = places[index] ?? 0;
    // Covers the scale's own figure, which may be here.
    g.fillStyle = 'color' in background ? background.color : background.topColor;
    g.fillRect(1, y - fontSize / 2 - 1, width - 1, fontSize + 2);
    g.fillStyle = color;
    g.fillText(format.format(price), textLeft(fontSize), y);
  }
}
