import { isNativeApp } from '#core/phone/nativeBridge';

/** Shows the service that a person is at work, where it asks for that. The phone application has its own site key. */
export function recaptchaHeaders(token: string | null): Readonly<Record<string, string>> {
  if (!token) return {};
  return { 'X-Recaptcha-Token': token, ...(isNativeApp() ? { 'X-Recaptcha-Flavor': 'android' } : {}) };
}
