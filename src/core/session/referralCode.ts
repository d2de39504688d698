import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';

/** Storage key of the referral code from an invitation, until it is claimed. */
const CODE_KEY = 'cv_ref_code';
/** Storage key of the account that was signed in when the code came; empty for none. */
const ACCOUNT_KEY = 'cv_ref_akun';

const clean = (text: string | null) => (text ?? '').trim().toUpperCase();

/** Keeps the referral code of an invitation's address, if it is valid. */
export function keepReferralCode(text: string | null, userId = ''): void {
  const code = clean(text);
  if (!/^[A-Z0-9._-]{3,32}$/.test(code)) return;
  safeSetItem(CODE_KEY, code);
  safeSetItem(ACCOUNT_KEY, userId);
}

/** Returns the kept code, once. A code that came to another account is dropped. */
export function takeReferralCode(userId: string): string | null {
  const code = clean(safeGetItem(CODE_KEY));
  const account = (safeGetItem(ACCOUNT_KEY) ?? '').trim();
  safeRemoveItem(CODE_KEY);
  safeRemoveItem(ACCOUNT_KEY);
  return account === '' || account === userId ? code || null : null;
}

/** The kept code, to show it during registration. */
export const keptReferralCode = (): string => clean(safeGetItem(CODE_KEY));
