/*
 * Turns an error code into a translated sentence through a table of text keys.
 */
import { translate } from '#i18n/catalogue';

/** Text keys for the error codes that come back from Telegram. */
const TEXTS: ReadonlyMap<string, string> = new Map([
  ['telegram_already_linked_other', 'alreadyLinkedOther'],
  ['oidc_state_cookie_missing', 'stateCookieMissing'],
  ['oidc_invalid_state', 'invalidState'],
  ['oidc_state_mismatch', 'stateMismatch'],
  ['oidc_token_exchange_fail', 'tokenExchangeFail'],
  ['oidc_invalid_signature', 'invalidSignature'],
  ['link_fail', 'linkFail'],
  ['user_invalid', 'userInvalid'],
]);

/**
 * A code that the table lacks leads to the key ending in "generic". The raw code is passed as a
 * parameter in either case.
 */
export const linkErrorText = (code: string): string =>
  translate(`account.telegram.linkError.${TEXTS.get(code) ?? 'generic'}`, { code });
