/** Linear light of an sRGB channel, both from 0 to 1. */
const lightOf = (channel: number) => (channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4);

/** Luminance at which black and white have the same contrast. */
const HALF_WAY = 0.179;

/** Black or white, whichever has more contrast with a hex colour. */
export function readableOn(color: string): string {
  const channels = (color.match(/[\da-f]{2}/gi) ?? []).map((pair) => lightOf(Number.parseInt(pair, 16) / 255));
  const [red = 0, green = 0, blue = 0] = channels;
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue > HALF_WAY ? '#000000' : '#ffffff';
}
