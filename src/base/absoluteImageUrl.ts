import { API_ORIGIN } from './settings';

/** Where a picture is found that the service names by its path or by a whole address; null when it names none. */
export function absoluteImageUrl(path: string | null | undefined): string | null {
  if (!path) return null;
  return path.startsWith('/') ? API_ORIGIN + path : path;
}
