import { pause } from '#base/pause';
import { systemInfoQuery } from '#core/data/system';
import { isNativeApp } from '#core/phone/nativeBridge';
import { queryClient } from '#core/query/queryClient';

interface Recaptcha {
  ready(listener: () => void): void;
  execute(siteKey: string, options: { readonly action: string }): Promise<string>;
}

declare global {
  interface Window {
    readonly grecaptcha?: Recaptcha;
  }
}

/**
 * The only script from another host. It is loaded when the user first sends something that the service wants to have
 * checked.
 */
const SCRIPT = 'https://www.google.com/recaptcha/api.js';
/** After this the request is sent without a token, and the service decides. */
const PATIENCE_MS = 5000;

let loading: Promise<void> | null = null;

function loadScript(siteKey: string): Promise<void> {
  loading ??= new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = `${SCRIPT}?${new URLSearchParams({ render: siteKey })}`;
    script.onload = () => resolve();
    script.onerror = () => {
      script.remove();
      loading = null;
      reject(new Error('it could not be loaded'));
    };
    document.head.append(script);
  });
  return loading;
}

async function askForToken(action: string): Promise<string | null> {
  const { recaptcha_site_key, recaptcha_android_site_key } = await queryClient.fetchQuery(systemInfoQuery());
  const siteKey = isNativeApp() ? recaptcha_android_site_key : recaptcha_site_key;
  if (!siteKey) return null;
  await loadScript(siteKey);
  const { grecaptcha } = window;
  if (!grecaptcha) throw new Error('it did not start');
  await new Promise<void>((resolve) => grecaptcha.ready(resolve));
  return grecaptcha.execute(siteKey, { action });
}

/**
 * Proves to the service that a person is using the page, if it names a site key. Never fails: without a token the
 * request is sent as it is.
 */
export async function getRecaptchaToken(action: 'login' | 'register' | 'reset'): Promise<string | null> {
  try {
    return await Promise.race([askForToken(action), pause(PATIENCE_MS).then(() => null)]);
  } catch (error) {
    console.warn('[recaptcha] no token:', error);
    return null;
  }
}
