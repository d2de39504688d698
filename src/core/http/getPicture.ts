import { getOwnFile } from './getOwnFile';

/** What browsers only paint. An SVG may hold a script, which runs as ours once the picture gets a tab of its own. */
const PICTURE = /^image\/(png|jpeg|webp|gif)\b/;

/** A picture that only signed-in users may see, by its path on the service. Somebody else may have uploaded it. */
export async function getPicture(path: string, token: string | null, signal: AbortSignal): Promise<Blob> {
  const file = await getOwnFile(path, token, signal);
  if (!PICTURE.test(file.type)) throw new Error(`${path} is no picture but ${file.type || 'nobody knows what'}`);
  return file;
}
