import type { ISeriesApi, LayoutOptions, SeriesType, Time } from 'lightweight-charts';
import type { ScaleText } from '#charting/ScaleTexts';

/** Where the kit's own figures begin, by their size. */
const textLeft = (fontSize: number) => Math.round(5 + (fontSize / 12) * 5);

/** Writes prices beside the kit's own figures on the scale of a series. */
export function paintScaleTexts(
  g: CanvasRenderingContext2D,
  { width, height }: { readonly width: number; readonly height: number },
  texts: readonly ScaleText[],
  series: ISeriesApi<SeriesType, Time>,
  { fontSize, fontFamily, background }: LayoutOptions,
): void {
  const format = series.priceFormatter();
  const taken = new Set<number>();
  g.font = `${fontSize}px ${fontFamily}`;
  g.textAlign = 'left';
  g.textBaseline = 'middle';
  for (const { price, color } of texts) {
    const y = series.priceToCoordinate(price);
    if (y === null || y < 0 || y > height || taken.has(Math.round(y))) continue;
    for (let near = -fontSize; near <= fontSize; near += 1) taken.add(Math.round(y) + near);
    // A figure of the kit may stand here already.
    g.fillStyle = 'color' in background ? background.color : background.topColor;
    g.fillRect(1, y - fontSize / 2 - 1, width - 1, fontSize + 2);
    g.fillStyle = color;
    g.fillText(format.format(price), textLeft(fontSize), y);
  }
}
