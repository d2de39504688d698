import { withoutThousands } from '#base/withoutThousands';

/**
 * More than any price or amount, but a key may be held down. From 1e21 on, a number can't be written without an
 * exponent.
 */
const TOO_LARGE = 1e15;

/**
 * Reads a typed price or amount: "0,5" and "0.5" are a half. Null for 0, for text that is no number, and for text that
 * could mean two numbers, like "65,000", unless the `market` price shows which is meant. A point is always a decimal
 * point, as in all prices on screen.
 */
export function parseStrictDecimal(text: string | null | undefined, market = 0): number | null {
  const typed = withoutThousands((text ?? '').trim(), market)?.replace(/^(\d+),(\d+)$/, '$1.$2') ?? '';
  if (!/^(?:\d+\.?\d*|\.\d+)$/.test(typed)) return null;
  const number = Number(typed);
  return number > 0 && number < TOO_LARGE ? number : null;
}
