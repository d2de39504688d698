import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';

/** The code of whoever has sent the user here, until it is claimed. */
const CODE_KEY = 'cv_ref_code';
/** Who was signed in when it came; empty for nobody. */
const ACCOUNT_KEY = 'cv_ref_akun';

const clean = (text: string | null) => (text ?? '').trim().toUpperCase();

/** Keeps the code of an invitation's address, if it is one. */
export function keepReferralCode(text: string | null, userId = ''): void {
  const code = clean(text);
  if (!/^[A-Z0-9._-]{3,32}$/.test(code)) return;
  safeSetItem(CODE_KEY, code);
  safeSetItem(ACCOUNT_KEY, userId);
}

/** Hands the kept code out, once. One that came to another account is dropped. */
export function takeReferralCode(userId: string): string | null {
  const code = clean(safeGetItem(CODE_KEY));
  const account = (safeGetItem(ACCOUNT_KEY) ?? '').trim();
  safeRemoveItem(CODE_KEY);
  safeRemoveItem(ACCOUNT_KEY);
  return account === '' || account === userId ? code || null : null;
}

/** The kept code, to show it to whoever registers. */
export const keptReferralCode = (): string => clean(safeGetItem(CODE_KEY));
