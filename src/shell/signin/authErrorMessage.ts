/*
 * Turns whatever a failed sign-in threw into one text for the user. Refusals are unwrapped and
 * tried against several shapes until one gives a text; other errors are told apart by their type.
 */
import { at, isObject } from '#base/jsonText';
import { isApiError } from '#core/http/apiError';
import { wordsOf } from '#core/http/wordsOf';
import { translate, translateCode } from '#i18n/catalogue';

/** Text for a refusal code, from `login.authCode.…`. */
function authCodeMessage(code: unknown): string | null {
  // An unknown code yields the empty fallback, and null lets the ?? chain go on.
  return (typeof code === 'string' && translateCode(`login.authCode.${code}`, '')) || null;
}

function passwordMessage(refusal: unknown): string | null {
  if (at(refusal, 'code') !== 'REGISTER_INVALID_PASSWORD') return null;
  // Without usable words, the text that needs no reason is taken.
  const reason = wordsOf(at(refusal, 'reason'));
  return reason ? translate('login.errInvalidPasswordWithReason', { reason }) : translate('login.errInvalidPassword');
}

/** The service is stricter about addresses than browsers are. */
function emailMessage(refusal: unknown): string | null {
  const isAboutEmail = (item: unknown) => isObject(item) && Array.isArray(item.loc) && item.loc.includes('email');
  return Array.isArray(refusal) && refusal.some(isAboutEmail) ? translate('ui.email') : null;
}

function refusalMessage(body: unknown): string | null {
  // Some bodies wrap the refusal in detail, others are the refusal.
  const refusal = isObject(body) && 'detail' in body ? body.detail : body;
  // The order matters: a known code wins over the service's own words, so LOGIN_BAD_CREDENTIALS
  // with the message "No" doesn't show "No".
  return (
    authCodeMessage(refusal) ??
    wordsOf(refusal) ??
    authCodeMessage(at(refusal, 'code')) ??
    passwordMessage(refusal) ??
    authCodeMessage(at(refusal, 'error', 'code')) ??
    wordsOf(at(refusal, 'error', 'message')) ??
    emailMessage(refusal)
  );
}

export function authErrorMessage(error: unknown): string {
  if (isApiError(error)) return refusalMessage(error.detail) ?? translate('login.errSignInUnavailable');
  if (error instanceof DOMException && error.name === 'TimeoutError') return translate('login.errNoAnswer');
  // fetch rejects with a TypeError when the network fails.
  return translate(error instanceof TypeError ? 'login.errNoConnection' : 'login.errSignInUnavailable');
}
