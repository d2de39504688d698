export const TEXT_FONT_SIZES = [11, 13, 16, 20, 26] as const;

const NATURAL_SIZE = 13;
export const LONGEST_LABEL = 120;

/** Nearest available font size; of two equally near ones, the smaller. */
export function snapFontSize(value: unknown): number {
  const size = value === undefined ? NATURAL_SIZE : Number(value);
  if (!Number.isFinite(size)) return NATURAL_SIZE;
  return TEXT_FONT_SIZES.reduce<number>(
    (best, next) => (Math.abs(next - size) < Math.abs(best - size) ? next : best),
    TEXT_FONT_SIZES[0],
  );
}

/** The text as one line without control characters, cut at `LONGEST_LABEL`. */
export function sanitizeLabel(text: string): string {
  const line = text
    // biome-ignore lint/suspicious/noControlCharactersInRegex: control characters are removed here
    .replace(/[\u0000-\u001f\u007f]+/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();
  return line.slice(0, LONGEST_LABEL).trim();
}

export const labelFont = (size: unknown): string => `${snapFontSize(size)}px ui-sans-serif, system-ui`;
