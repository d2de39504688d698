// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { authStore } from '#core/session/authStore';
import { ServiceImage } from './ServiceImage';

test('a picture is fetched with the token, which no other host ever gets, and released with its element', async () => {
  const asked = vi.fn(
    async (_address: string, _init: RequestInit) => new Response(new Blob(['picture'], { type: 'image/png' })),
  );
  vi.stubGlobal('fetch', asked);
  const revoked = vi.fn();
  // With a fixed address the test can recognise the picture in the page and check that exactly
  // this one is released.
  Object.assign(URL, { createObjectURL: () => 'blob:one', revokeObjectURL: revoked });
  authStore.setState({ accessToken: 'secret' });

  const { page, show } = await draw(<ServiceImage path="/api/v1/files/7" alt="Entry" />);
  await vi.waitFor(() => expect(page.querySelector('img')?.getAttribute('src')).toBe('blob:one'));
  expect(asked.mock.calls[0]?.[1].headers).toEqual({ Authorization: 'Bearer secret' });

  // Two leading slashes would make the browser go to another host. The same element gets the new
  // path, so the effect's cleanup must release the first picture.
  await show(<ServiceImage path="//elsewhere.example/7" alt="Entry" />);
  expect(revoked).toHaveBeenCalledWith('blob:one');
  expect(page.textContent).toBe('⚠');
  // The one request is still the first: the second path failed before fetch was reached.
  expect(asked).toHaveBeenCalledTimes(1);
});
