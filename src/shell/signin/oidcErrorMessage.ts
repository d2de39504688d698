import { translate, translateCode } from '#i18n/catalogue';

/** Why Google or Telegram did not sign somebody in, by the code in the address. */
export const oidcErrorMessage = (code: string): string =>
  translateCode(`login.oidcError.${code}`, translate('login.errTelegramLoginGeneric', { code }));
