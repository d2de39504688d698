// @vitest-environment happy-dom
import { QueryClient, useQuery } from '@tanstack/react-query';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { ListStates } from './ListStates';
import { Dialog } from './overlays/Dialog';

/**
 * Without this, a rejected request would be repeated after growing pauses, and `isError` would
 * come too late for `waitFor`.
 */
const client = new QueryClient({ defaultOptions: { queries: { retry: false } } });
const askService = vi.fn<() => Promise<readonly string[]>>();

/**
 * Each pair renders an open dialog, so remounting the rows would replace the dialog's element.
 */
function Positions() {
  const query = useQuery({ queryKey: ['positions'], queryFn: askService }, client);
  return (
    <ListStates items={query.data} request={query} loading="Memuat" failed="Gagal dimuat" empty="Kosong">
      {(pairs) =>
        pairs.map((pair) => (
          <Dialog key={pair} open onClose={() => {}} title={`Tutup ${pair}`}>
            {pair}
          </Dialog>
        ))
      }
    </ListStates>
  );
}

test('a failed poll keeps the rows and a dialog that is open in them, and can be retried', async () => {
  const place = document.body.appendChild(document.createElement('main'));
  const root = createRoot(place);
  const question = () => document.querySelector('[role=dialog]');
  const retry = () => place.querySelector('button')?.click();

  // Each answer is queued before the step that triggers its request, and serves that one request
  // only.
  askService.mockRejectedValueOnce(new Error('502'));
  root.render(<Positions />);
  await vi.waitFor(() => expect(place.textContent).toContain('Gagal dimuat'));
  expect(question()).toBeNull();

  askService.mockResolvedValueOnce(['BTCUSDT']);
  retry();
  await vi.waitFor(() => expect(question()?.textContent).toContain('Tutup BTCUSDT'));
  const opened = question();
  askService.mockRejectedValueOnce(new Error('502'));
  client.refetchQueries();
  // `Positions` passes no `outdated`, so this is the default text of `ListStates`.
  await vi.waitFor(() => expect(place.textContent).toContain('Gagal diperbarui'));
  // Compares the element itself: a dialog that was closed and opened again would have the same
  // text but fail here.
  expect(question()).toBe(opened);

  askService.mockResolvedValueOnce([]);
  retry();
  // An exact match, so the line about outdated rows and its button must be gone as well.
  await vi.waitFor(() => expect(place.textContent).toBe('Kosong'));
  root.unmount();
});
