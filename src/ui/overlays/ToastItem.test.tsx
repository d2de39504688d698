// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { ToastItem } from './ToastItem';

/**
 * Uses `durationMs: 0`, so no timer can dismiss the toast and each id in the result comes from the
 * click. A button matches by its whole text or its `aria-label`, which is how the close button is
 * found. If none matches, nothing is pressed and the list stays empty.
 */
async function press(name: string, onClick = () => {}): Promise<readonly number[]> {
  const dismissed: number[] = [];
  const toast = { id: 7, message: '', variant: 'info', durationMs: 0, action: { label: 'Urungkan', onClick } } as const;
  const { page } = await draw(<ToastItem toast={toast} onDismiss={(id) => dismissed.push(id)} />);
  const buttons = [...page.querySelectorAll('button')];
  act(() => buttons.find((button) => [button.textContent, button.getAttribute('aria-label')].includes(name))?.click());
  return dismissed;
}

test('the action of a toast runs once, then the toast closes', async () => {
  const undo = vi.fn();
  expect(await press('Urungkan', undo)).toEqual([7]);
  expect(undo).toHaveBeenCalledOnce();
});

test('closing a toast does not run its action', async () => {
  const undo = vi.fn();
  expect(await press('Tutup notifikasi', undo)).toEqual([7]);
  expect(undo).not.toHaveBeenCalled();
});

test('a toast stays when its action fails', async () => {
  // React reports an error from a click handler as an `error` event on the window, so the test
  // listens there.
  const reported = vi.fn((event: Event) => event.preventDefault());
  window.addEventListener('error', reported);
  const fail = () => {
    throw new Error('offline');
  };
  // The list is empty because the throw comes before `onDismiss`.
  expect(await press('Urungkan', fail)).toEqual([]);
  expect(reported).toHaveBeenCalledOnce();
});
