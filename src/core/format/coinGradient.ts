/** Makes a number from a text, the same on every device. */
export function stringHash(text: string): number {
  let hash = 0;
  for (let index = 0; index < text.length; index += 1) {
    hash = (Math.imul(hash, 31) + text.charCodeAt(index)) | 0;
  }
  return hash >>> 0;
}

/** Two neighbouring colours for a pair without an icon. */
export function coinGradient(symbol: string): { readonly c1: string; readonly c2: string } {
  const hue = stringHash(symbol) % 360;
  return { c1: `oklch(68% 0.18 ${hue})`, c2: `oklch(78% 0.16 ${(hue + 24) % 360})` };
}
