import { translate, translateCode } from '#i18n/catalogue';

/** Anybody can write a link with words or a telephone number of their own, which must not look like ours. */
const CODE = /^[a-z_]{1,40}$/;

/** Why Google or Telegram did not sign somebody in, by the code in the address. */
export function oidcErrorMessage(text: string): string {
  const code = CODE.test(text) ? text : 'unknown';
  return translateCode(`login.oidcError.${code}`, translate('login.errTelegramLoginGeneric', { code }));
}
