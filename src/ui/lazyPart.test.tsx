// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { lazyPart } from './lazyPart';

test('a part whose code failed to load appears once the network is back', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The single rejection is used up by the first call, and later calls fall through to the
  // function that delivers `Markets`.
  const load = vi.fn(async () => ({ default: () => 'Markets' })).mockRejectedValueOnce(new Error('offline'));
  const Part = lazyPart(
    load,
    () => 'Loading',
    () => 'Unavailable',
  );
  const { page } = await draw(<Part />);
  expect(page.textContent).toBe('Unavailable');
  // While the fallback is shown the part still listens for `online`, so this event calls `load` a
  // second time.
  await act(async () => window.dispatchEvent(new Event('online')));
  expect(page.textContent).toBe('Markets');
});
