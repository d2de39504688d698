// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { QuestionDialog } from './QuestionDialog';
import { useConfirmDanger } from './useConfirmDanger';

/**
 * Filled in when `Screen` renders, and kept after it has gone, which the last step of the test
 * relies on.
 */
let confirm: ReturnType<typeof useConfirmDanger>;

function Screen() {
  confirm = useConfirmDanger();
  return null;
}

/**
 * The promise is wrapped in an object because an async function would otherwise wait for it, and
 * `act` would not finish before the question is answered.
 */
const ask = (title: string) => act(async () => ({ answer: confirm({ title, confirmLabel: 'Ya' }) }));
/**
 * Undefined when no dialog is open; one without `data-open` does not count.
 */
const question = () => document.querySelector('[role=dialog][data-open]')?.textContent;

test('an open question is answered with no when another one is asked, or when its screen is left', async () => {
  await draw(<QuestionDialog />);
  const { show } = await draw(<Screen />);
  const first = await ask('Tutup posisi');
  const second = await ask('Hentikan bot');
  await expect(first.answer).resolves.toBe(false);
  expect(question()).toContain('Hentikan bot');
  // Removes only `Screen`. `QuestionDialog` was drawn separately and stays.
  await show(null);
  await expect(second.answer).resolves.toBe(false);
  expect(question()).toBeUndefined();
  // Asking after the screen has gone must give a no at once, not a promise left hanging.
  await expect(confirm({ title: 'Terlambat', confirmLabel: 'Ya' })).resolves.toBe(false);
});
