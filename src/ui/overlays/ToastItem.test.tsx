// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { ToastItem } from './ToastItem';

function press(name: string, onClick = () => {}): readonly number[] {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const dismissed: number[] = [];
  const toast = { id: 7, message: '', variant: 'info', durationMs: 0, action: { label: 'Urungkan', onClick } } as const;
  const page = document.createElement('div');
  const root = createRoot(page);
  document.body.append(page);
  act(() => root.render(<ToastItem toast={toast} onDismiss={(id) => dismissed.push(id)} />));
  const buttons = [...page.querySelectorAll('button')];
  act(() => buttons.find((button) => [button.textContent, button.getAttribute('aria-label')].includes(name))?.click());
  act(() => root.unmount());
  return dismissed;
}

test('the action runs once, then the toast goes', () => {
  const undo = vi.fn();
  expect(press('Urungkan', undo)).toEqual([7]);
  expect(undo).toHaveBeenCalledOnce();
});

test('closing a toast does not run its action', () => {
  const undo = vi.fn();
  expect(press('Tutup notifikasi', undo)).toEqual([7]);
  expect(undo).not.toHaveBeenCalled();
});

test('a toast stays when its action fails', () => {
  const reported = vi.fn((event: Event) => event.preventDefault());
  window.addEventListener('error', reported);
  const fail = () => {
    throw new Error('offline');
  };
  expect(press('Urungkan', fail)).toEqual([]);
  expect(reported).toHaveBeenCalledOnce();
});
