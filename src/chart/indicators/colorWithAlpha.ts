/** A hex colour with an opacity from 0 to 1; grey if `color` is none. */
export function colorWithAlpha(color: string, alpha: number): string {
  const hex = color.trim().replace(/^#/, '');
  const pairs = /^[\da-f]{3}$/i.test(hex) ? [...hex].map((digit) => digit + digit) : (hex.match(/../g) ?? []);
  const isColor = /^([\da-f]{3}|[\da-f]{6})$/i.test(hex);
  const parts = isColor ? pairs.map((pair) => Number.parseInt(pair, 16)) : [148, 163, 184];
  return `rgba(${parts.join(', ')}, ${Math.min(1, Math.max(0, alpha))})`;
}
