import type { Drawing, DrawingStyle } from './Drawing';

/** Changes the style of a drawing. A new font size resets the box of a text, so that it fits the letters again. */
export function restyled(drawing: Drawing, style: DrawingStyle): Drawing {
  const next = { ...drawing, style: { ...drawing.style, ...style } };
  if (next.type !== 'text' || style.fontSize === undefined) return next;
  const { boxW, boxH, ...natural } = next;
  return natural;
}
