import type { Alert } from '#records/alerts';
import type { UnixSeconds } from '#records/units';
import { invalidField } from '#service/invalidValue';

export type Expiry = Pick<Alert, 'expiry_mode' | 'expires_at'>;

/** Until when an alert or watch lives: the default without a value, for ever with 0, or until a moment to come. */
export function readExpiry(value: unknown, now: UnixSeconds, defaultSeconds: number | null): Expiry {
  if (value === undefined || value === null) {
    return { expiry_mode: 'default', expires_at: defaultSeconds && Number(now) + defaultSeconds };
  }
  if (value === 0) return { expiry_mode: 'never', expires_at: null };
  if (typeof value !== 'number' || !(value > now)) throw invalidField('expires_at', 'Must lie ahead');
  return { expiry_mode: 'at', expires_at: Math.floor(value) };
}
