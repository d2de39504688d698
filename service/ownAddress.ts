import type { IncomingHttpHeaders } from 'node:http';

/** The whole address of a path on this service, as whoever asks has reached it. */
export function ownAddress(
  path: string,
  { host = 'localhost', 'x-forwarded-proto': scheme }: IncomingHttpHeaders,
): string {
  return `${scheme === 'https' ? 'https' : 'http'}://${host}${path}`;
}
