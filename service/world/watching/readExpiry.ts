import type { Alert } from '#records/alerts';
import type { UnixSeconds } from '#records/units';
import { invalidField } from '#service/invalidValue';

export type Expiry = Pick<Alert, 'expiry_mode' | 'expires_at'>;

/** Reads the expiry of an alert or watch: the default if it is missing, none for 0, or a time in the future. */
export function readExpiry(value: unknown, now: UnixSeconds, defaultSeconds: number | null): Expiry {
  if (value === undefined || value === null) {
    return { expiry_mode: 'default', expires_at: defaultSeconds && Number(now) + defaultSeconds };
  }
  if (value === 0) return { expiry_mode: 'never', expires_at: null };
  if (typeof value !== 'number' || !(value > now)) throw invalidField('expires_at', 'Must lie ahead');
  return { expiry_mode: 'at', expires_at: Math.floor(value) };
}
