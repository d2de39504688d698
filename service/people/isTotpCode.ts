import { Secret, TOTP } from 'otpauth';
import type { UnixMs } from '#records/units';

/** Whether this is the key's present code. Those of the period before and after are accepted too. */
export function isTotpCode(key: string, code: string, now: UnixMs): boolean {
  const totp = new TOTP({ secret: Secret.fromBase32(key) });
  return totp.validate({ token: code.replace(/\s/g, ''), timestamp: now, window: 1 }) !== null;
}
