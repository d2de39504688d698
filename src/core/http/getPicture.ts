import { getOwnFile } from './getOwnFile';

/**
 * Types that browsers only paint. An SVG may contain a script, which would run as ours if the picture is opened in a
 * tab of its own.
 */
const PICTURE = /^image\/(png|jpeg|webp|gif)\b/;

/**
 * Loads a picture that only signed-in users may see, by its path on the service. It may come from another user, so its
 * type is checked.
 */
export async function getPicture(path: string, token: string | null, signal: AbortSignal): Promise<Blob> {
  const file = await getOwnFile(path, token, signal);
  if (!PICTURE.test(file.type)) throw new Error(`${path} is no picture but ${file.type || 'nobody knows what'}`);
  return file;
}
