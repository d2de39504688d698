// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { authStore } from '#core/session/authStore';
import { ServiceImage } from './ServiceImage';

test('a picture is fetched with the token, which no other host ever gets, and let go with its element', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const asked = vi.fn(async (_address: URL, _init: RequestInit) => new Response(new Blob(['picture'])));
  vi.stubGlobal('fetch', asked);
  const [made, revoked] = [vi.fn(() => 'blob:one'), vi.fn()];
  Object.assign(URL, { createObjectURL: made, revokeObjectURL: revoked });
  authStore.setState({ accessToken: 'secret' });
  const page = document.createElement('div');
  const root = createRoot(page);
  const show = (path: string) => act(async () => root.render(<ServiceImage path={path} alt="Entry" />));

  await show('/api/v1/files/7');
  await vi.waitFor(() => expect(page.querySelector('img')?.getAttribute('src')).toBe('blob:one'));
  expect(asked.mock.calls[0]?.[1].headers).toEqual({ Authorization: 'Bearer secret' });

  await show('//elsewhere.example/7');
  expect(revoked).toHaveBeenCalledWith('blob:one');
  expect(page.textContent).toBe('⚠');
  expect(asked).toHaveBeenCalledTimes(1);
  act(() => root.unmount());
});
