/**
 * Reads a price or amount as it was typed, or gives null: "0,5" and "0.5" are a half. With anything that could mean two
 * things, like "1,234.5", it is safer to ask again than to guess. A lone comma or point is always the decimal one:
 * "65,000" is 65, so the screen has to show the number that was read.
 */
export function parseStrictDecimal(text: string | null | undefined): number | null {
  const typed = (text ?? '').trim().replace(/^(\d+),(\d+)$/, '$1.$2');
  if (!/^(?:\d+\.?\d*|\.\d+)$/.test(typed)) return null;
  const number = Number(typed);
  return Number.isFinite(number) && number > 0 ? number : null;
}
