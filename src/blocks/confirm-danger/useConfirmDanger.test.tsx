// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { useConfirmDanger } from './useConfirmDanger';

let confirm: ReturnType<typeof useConfirmDanger>['confirm'];

function Screen() {
  const danger = useConfirmDanger();
  confirm = danger.confirm;
  return danger.confirmDangerHost;
}

const ask = (title: string) => act(async () => ({ answer: confirm({ title, confirmLabel: 'Ya' }) }));

test('a request never waits for ever: another one, or leaving the screen, is a no', async () => {
  await draw(<Screen />);
  const first = await ask('Tutup posisi');
  const second = await ask('Hentikan bot');
  await expect(first.answer).resolves.toBe(false);
  expect(document.querySelector('[role=dialog]')?.textContent).toContain('Hentikan bot');
  await clearPage();
  await expect(second.answer).resolves.toBe(false);
  await expect(confirm({ title: 'Terlambat', confirmLabel: 'Ya' })).resolves.toBe(false);
});
