import { Secret, TOTP } from 'otpauth';
import type { UnixMs } from '#records/units';

/** Whether an authenticator app with this key shows the code now, or did a moment before or will a moment later. */
export function isTotpCode(key: string, code: string, now: UnixMs): boolean {
  const totp = new TOTP({ secret: Secret.fromBase32(key) });
  return totp.validate({ token: code.replace(/\s/g, ''), timestamp: now, window: 1 }) !== null;
}
