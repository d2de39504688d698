// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { applyOrientationLock } from './applyOrientationLock';

test('a phone that cannot turn its screen is no failure', async () => {
  // No bridge exists yet, so the optional chain awaits undefined.
  await applyOrientationLock(true);
  // unlock rejects, so the test gets past the next call only if applyOrientationLock swallows the
  // rejection. lockPortrait stays uncalled, since a failed unlock has no fallback.
  const orientation = { lockPortrait: vi.fn(async () => {}), unlock: vi.fn(() => Promise.reject(new Error('no'))) };
  vi.stubGlobal('nativeBridge', { isNativePlatform: () => true, orientation });
  await applyOrientationLock(true);
  expect([orientation.unlock.mock.calls.length, orientation.lockPortrait.mock.calls.length]).toEqual([1, 0]);
  await applyOrientationLock(false);
  expect([orientation.unlock.mock.calls.length, orientation.lockPortrait.mock.calls.length]).toEqual([1, 1]);
});
