import { at, isObject } from '#base/jsonText';
import { isApiError } from '#core/http/apiError';
import { wordsOf } from '#core/http/wordsOf';
import { translate } from '#i18n/catalogue';

/** The refusals that a sign-in can meet and that have a text of their own, `login.authCode.…`. */
const AUTH_ERROR_CODES: readonly unknown[] = [
  'LOGIN_BAD_CREDENTIALS',
  'LOGIN_USER_NOT_VERIFIED',
  'LOGIN_EMAIL_NOT_VERIFIED',
  'ACCOUNT_PENDING_APPROVAL',
];

function authCodeMessage(code: unknown): string | null {
  return AUTH_ERROR_CODES.includes(code) ? translate(`login.authCode.${code}`) : null;
}

function refusalMessage(body: unknown): string | null {
  const refusal = isObject(body) && 'detail' in body ? body.detail : body;
  return (
    authCodeMessage(refusal) ??
    wordsOf(refusal) ??
    authCodeMessage(at(refusal, 'code')) ??
    authCodeMessage(at(refusal, 'error', 'code')) ??
    wordsOf(at(refusal, 'error', 'message'))
  );
}

/** What to tell somebody whose sign-in failed. */
export function authErrorMessage(error: unknown): string {
  if (isApiError(error)) return refusalMessage(error.detail) ?? translate('login.errSignInUnavailable');
  if (error instanceof DOMException && error.name === 'TimeoutError') return translate('login.errNoAnswer');
  return translate(error instanceof TypeError ? 'login.errNoConnection' : 'login.errSignInUnavailable');
}
