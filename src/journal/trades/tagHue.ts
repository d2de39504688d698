/** Hue of a tag in degrees, the same wherever the tag appears. */
export function tagHue(name: string): number {
  let hue = 0;
  for (let index = 0; index < name.length; index += 1) hue = (hue * 31 + name.charCodeAt(index)) % 360;
  return hue;
}
