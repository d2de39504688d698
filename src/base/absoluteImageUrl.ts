import { API_ORIGIN } from './settings';

/** Full address of an image that the service names by its path or by a full address. Null without an image. */
export function absoluteImageUrl(path: string | null | undefined): string | null {
  if (!path) return null;
  return path.startsWith('/') ? API_ORIGIN + path : path;
}
