import { isNativeApp } from '#core/phone/nativeBridge';

/** Headers which prove that a person is using the page. The phone application has its own site key. */
export function recaptchaHeaders(token: string | null): Readonly<Record<string, string>> {
  if (!token) return {};
  return { 'X-Recaptcha-Token': token, ...(isNativeApp() ? { 'X-Recaptcha-Flavor': 'android' } : {}) };
}
