import type { Drawing, DrawingStyle } from './Drawing';

/** With another size of its letters a text gets back the box that fits them. */
export function restyled(drawing: Drawing, style: DrawingStyle): Drawing {
  const next = { ...drawing, style: { ...drawing.style, ...style } };
  if (next.type !== 'text' || style.fontSize === undefined) return next;
  const { boxW, boxH, ...natural } = next;
  return natural;
}
