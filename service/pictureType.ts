/** How the files of these types begin; whatever a file is called, only its content counts. */
const PICTURES = [
  ['image/png', /^\x89PNG/],
  ['image/jpeg', /^\xff\xd8\xff/],
  ['image/webp', /^RIFF....WEBP/s],
] as const;

/** The type of a picture that browsers show, or nothing for any other file. */
export function pictureType(bytes: Buffer): string | undefined {
  const start = bytes.toString('latin1', 0, 12);
  return PICTURES.find(([, beginning]) => beginning.test(start))?.[0];
}
