// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { getRecaptchaToken } from './getRecaptchaToken';

const INFO = 'GET /system/info';
/** What the browser is asked to load; nothing is loaded here. */
let scripts: HTMLScriptElement[];

beforeEach(() => {
  queryClient.clear();
  scripts = [];
  vi.spyOn(document.head, 'append').mockImplementation((node) => {
    if (node instanceof HTMLScriptElement) scripts.push(node);
  });
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.useFakeTimers();
});

test('nothing is loaded where the service asks for no proof, or does not answer', async () => {
  stubService({ [INFO]: () => ({}) });
  expect(await getRecaptchaToken('login')).toBeNull();
  stubService({});
  expect(await getRecaptchaToken('login')).toBeNull();
  expect(scripts).toEqual([]);
});

test('a script that fails is fetched anew the next time, one that is slow holds nobody up for long', async () => {
  stubService({ [INFO]: () => ({ recaptcha_site_key: 'site key' }) });
  const first = getRecaptchaToken('login');
  await vi.waitFor(() => expect(scripts[0]?.src).toBe('https://www.google.com/recaptcha/api.js?render=site+key'));
  scripts[0]?.onerror?.(new Event('error'));
  expect(await first).toBeNull();

  const second = getRecaptchaToken('login');
  await vi.advanceTimersByTimeAsync(5000);
  expect(await second).toBeNull();

  vi.stubGlobal('grecaptcha', {
    ready: (listener: () => void) => listener(),
    execute: async (siteKey: string, { action }: { action: string }) => `${siteKey}: ${action}`,
  });
  scripts[1]?.onload?.(new Event('load'));
  expect(await getRecaptchaToken('reset')).toBe('site key: reset');
  expect(scripts).toHaveLength(2);
});
