import { labelFont, snapFontSize } from './textLabel';

const MOST_WIDTHS = 500;
const widths = new Map<string, number>();

/** Null where there is no canvas, as in Node. */
let measuring: CanvasRenderingContext2D | null | undefined;

const estimate = (text: string, size: number) => Math.max(24, text.length * size * 0.58);

/** Width of a text label, cached because labels are measured at every paint and pointer move. */
export function labelWidth(text: string, fontSize: unknown): number {
  const size = snapFontSize(fontSize);
  const key = `${size}|${text}`;
  const known = widths.get(key);
  if (known !== undefined) return known;
  if (measuring === undefined) {
    measuring = typeof document === 'undefined' ? null : document.createElement('canvas').getContext('2d');
  }
  if (measuring) measuring.font = labelFont(size);
  const width = measuring?.measureText(text).width ?? estimate(text, size);
  if (widths.size > MOST_WIDTHS) widths.clear();
  widths.set(key, width);
  return width;
}
