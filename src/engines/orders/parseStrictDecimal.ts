import { mayBeThousands } from '#base/mayBeThousands';

/** No price and no amount is, but a key may be held down. From 1e21 on nothing could be sent. */
const TOO_LARGE = 1e15;

/**
 * Reads a price or amount as it was typed, or gives null: "0,5" and "0.5" are a half. With anything that could mean two
 * things, like "1,234.5" or "65,000", it is safer to ask again than to guess. A point is always the decimal one, as in
 * all prices on screen.
 */
export function parseStrictDecimal(text: string | null | undefined): number | null {
  const written = (text ?? '').trim();
  if (mayBeThousands(written)) return null;
  const typed = written.replace(/^(\d+),(\d+)$/, '$1.$2');
  if (!/^(?:\d+\.?\d*|\.\d+)$/.test(typed)) return null;
  const number = Number(typed);
  return number > 0 && number < TOO_LARGE ? number : null;
}
