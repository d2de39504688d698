// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { useConfirmDanger } from './useConfirmDanger';

let confirm: ReturnType<typeof useConfirmDanger>['confirm'];

function Screen() {
  const danger = useConfirmDanger();
  confirm = danger.confirm;
  return danger.confirmDangerHost;
}

const ask = (title: string) => act(async () => ({ answer: confirm({ title, confirmLabel: 'Ya' }) }));

test('a request never waits for ever: another one, or leaving the screen, is a no', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const root = createRoot(document.createElement('div'));
  await act(async () => root.render(<Screen />));
  const first = await ask('Tutup posisi');
  const second = await ask('Hentikan bot');
  await expect(first.answer).resolves.toBe(false);
  expect(document.querySelector('[role=dialog]')?.textContent).toContain('Hentikan bot');
  await act(async () => root.unmount());
  await expect(second.answer).resolves.toBe(false);
  await expect(confirm({ title: 'Terlambat', confirmLabel: 'Ya' })).resolves.toBe(false);
});
