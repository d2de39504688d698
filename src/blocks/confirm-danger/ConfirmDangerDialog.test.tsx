// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { ConfirmDangerDialog } from './ConfirmDangerDialog';

test('while its action is under way the dialog stays, whatever is pressed', async () => {
  const calls = { onConfirm: vi.fn(), onClose: vi.fn() };
  // No `requireToken` and no `refusal` are given, so `busy` is the only thing that can hold the
  // confirm button back.
  const dialog = (busy: boolean) => <ConfirmDangerDialog open busy={busy} title="Tutup" confirmLabel="Ya" {...calls} />;
  // Tries each way out in turn: all buttons of the dialog, the Escape key, and `popstate`, which
  // browsers send on going back.
  const pressAll = () =>
    act(async () => {
      for (const button of document.querySelectorAll<HTMLElement>('[role=dialog] button')) button.click();
      document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
      window.dispatchEvent(new PopStateEvent('popstate'));
    });

  const { show } = await draw(dialog(true));
  await pressAll();
  expect(calls.onClose).not.toHaveBeenCalled();
  expect(calls.onConfirm).not.toHaveBeenCalled();
  await show(dialog(false));
  await pressAll();
  expect(calls.onClose).toHaveBeenCalled();
  // The count is exact only for confirming. `open` stays true here, so several of the presses may
  // ask to close.
  expect(calls.onConfirm).toHaveBeenCalledOnce();
});
