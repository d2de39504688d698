/*
 * Writes the session cookie and reads it back from later requests; without one, the reader gives
 * an empty string.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';

const NAME = 'cv_session';

export function setSessionCookie(request: IncomingMessage, response: ServerResponse, value: string, seconds: number) {
  // Browsers don't accept a `Secure` cookie over plain HTTP, so it depends on the forwarded
  // protocol.
  const isSecure = request.headers['x-forwarded-proto'] === 'https';
  const attributes = `Path=/; Max-Age=${seconds}; HttpOnly; SameSite=Lax${isSecure ? '; Secure' : ''}`;
  response.setHeader('Set-Cookie', `${NAME}=${value}; ${attributes}`);
}

export function readSessionCookie({ headers }: IncomingMessage): string {
  const pairs = headers.cookie?.split('; ') ?? [];
  return pairs.find((pair) => pair.startsWith(`${NAME}=`))?.slice(NAME.length + 1) ?? '';
}
