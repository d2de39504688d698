// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { ConfirmDangerDialog } from './ConfirmDangerDialog';

test('while its action is under way the dialog stays, whatever is pressed', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const root = createRoot(document.createElement('div'));
  const calls = { onConfirm: vi.fn(), onClose: vi.fn() };
  const show = (busy: boolean) =>
    act(async () => root.render(<ConfirmDangerDialog open busy={busy} title="Tutup" confirmLabel="Ya" {...calls} />));
  const pressAll = () =>
    act(async () => {
      for (const button of document.querySelectorAll<HTMLElement>('[role=dialog] button')) button.click();
      document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
      window.dispatchEvent(new PopStateEvent('popstate'));
    });

  await show(true);
  await pressAll();
  expect(calls.onClose).not.toHaveBeenCalled();
  expect(calls.onConfirm).not.toHaveBeenCalled();
  await show(false);
  await pressAll();
  expect(calls.onClose).toHaveBeenCalled();
  expect(calls.onConfirm).toHaveBeenCalledOnce();
  await act(async () => root.unmount());
});
