// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { getRecaptchaToken } from './getRecaptchaToken';

const INFO = 'GET /system/info';
/** The scripts that the page adds. Nothing is loaded here. */
let scripts: HTMLScriptElement[];

beforeEach(() => {
  // The client outlives each test, so system info cached by one could otherwise answer the next.
  queryClient.clear();
  scripts = [];
  // The script is only recorded, so onload and onerror run only when a test calls them.
  vi.spyOn(document.head, 'append').mockImplementation((node) => {
    if (node instanceof HTMLScriptElement) scripts.push(node);
  });
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.useFakeTimers();
});

test('nothing is loaded if the service asks for no proof, or does not answer', async () => {
  stubService({ [INFO]: () => ({}) });
  expect(await getRecaptchaToken('login')).toBeNull();
  stubService({});
  expect(await getRecaptchaToken('login')).toBeNull();
  expect(scripts).toEqual([]);
});

test('a script that fails is loaded again the next time, and a slow one does not delay the user for long', async () => {
  stubService({ [INFO]: () => ({ recaptcha_site_key: 'site key' }) });
  const first = getRecaptchaToken('login');
  await vi.waitFor(() => expect(scripts[0]?.src).toBe('https://www.google.com/recaptcha/api.js?render=site+key'));
  // The failure sets loading back to null, which is why the next call adds a second script instead
  // of joining a rejected promise.
  scripts[0]?.onerror?.(new Event('error'));
  expect(await first).toBeNull();

  const second = getRecaptchaToken('login');
  // Neither handler of the second script has run, so the pause of 5000 ms wins the race and gives
  // null.
  await vi.advanceTimersByTimeAsync(5000);
  expect(await second).toBeNull();

  vi.stubGlobal('grecaptcha', {
    ready: (listener: () => void) => listener(),
    execute: async (siteKey: string, { action }: { action: string }) => `${siteKey}: ${action}`,
  });
  // The second load is still pending although its caller gave up. The third call joins it and gets
  // a token, so the count stays at two scripts.
  scripts[1]?.onload?.(new Event('load'));
  expect(await getRecaptchaToken('reset')).toBe('site key: reset');
  expect(scripts).toHaveLength(2);
});
