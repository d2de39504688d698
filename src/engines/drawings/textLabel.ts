export const TEXT_FONT_SIZES = [11, 13, 16, 20, 26] as const;

const NATURAL_SIZE = 13;
export const LONGEST_LABEL = 120;

/** The nearest size that texts can have, the smaller one of two. */
export function snapFontSize(value: unknown): number {
  const size = value === undefined ? NATURAL_SIZE : Number(value);
  if (!Number.isFinite(size)) return NATURAL_SIZE;
  return TEXT_FONT_SIZES.reduce<number>(
    (best, next) => (Math.abs(next - size) < Math.abs(best - size) ? next : best),
    TEXT_FONT_SIZES[0],
  );
}

/** One line without control characters, or nothing. */
export function sanitizeLabel(text: string): string {
  const line = text
    // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what has to go
    .replace(/[\u0000-\u001f\u007f]+/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();
  return line.slice(0, LONGEST_LABEL).trim();
}

export const labelFont = (size: unknown): string => `${snapFontSize(size)}px ui-sans-serif, system-ui`;
