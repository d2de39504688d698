import { translate, translateCode } from '#i18n/catalogue';

/** Anybody can write a link with text or a phone number in it, which must not appear on the page as ours. */
const CODE = /^[a-z_]{1,40}$/;

/** Says why a sign-in with Google or Telegram has failed, by the code in the address. */
export function oidcErrorMessage(text: string): string {
  const code = CODE.test(text) ? text : 'unknown';
  return translateCode(`login.oidcError.${code}`, translate('login.errTelegramLoginGeneric', { code }));
}
