import { isObject, type JsonObject, parseJson } from './jsonText';

/** Claims of a token. Its signature is checked by the service, not here. */
export function decodeJwt(token: string): JsonObject | null {
  const part = (token.split('.')[1] ?? '').replaceAll('-', '+').replaceAll('_', '/');
  try {
    const bytes = Uint8Array.from(atob(part.padEnd(Math.ceil(part.length / 4) * 4, '=')), (c) => c.charCodeAt(0));
    const claims = parseJson(new TextDecoder().decode(bytes));
    return isObject(claims) ? claims : null;
  } catch {
    return null;
  }
}

/** Id of the user that the token was issued to. */
export function readJwtSubject(token: string): string | null {
  const subject = decodeJwt(token)?.sub;
  return typeof subject === 'string' ? subject : null;
}

/** Expiry of the token in seconds since 1970. Null if it can't be read. */
export function readJwtExpiry(token: string): number | null {
  if (token.split('.').length !== 3) return null;
  const expiry = decodeJwt(token)?.exp;
  return typeof expiry === 'number' ? expiry : null;
}

/** Whether the token is valid for more than `seconds`. A token without a readable expiry is trusted. */
export function tokenValidFor(token: string | null, seconds: number, nowMs: number): boolean {
  if (!token) return false;
  const expiry = readJwtExpiry(token);
  return expiry === null || expiry - Math.floor(nowMs / 1000) > seconds;
}

/** Stricter than `tokenValidFor`: a token counts as expired without a readable expiry, and in its last 5 seconds. */
export function isTokenExpired(token: string | null, nowMs: number): boolean {
  const expiry = token ? decodeJwt(token)?.exp : null;
  return typeof expiry !== 'number' || expiry === 0 || expiry * 1000 <= nowMs + 5000;
}
