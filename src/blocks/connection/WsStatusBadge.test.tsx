// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import type { SocketState } from '#core/realtime/ReconnectingSocket';
import { WsStatusBadge } from './WsStatusBadge';

// The columns are state, close code, close reason, attempt, label and title. The first four also
// fill the placeholders of the test name in this order. The second row keeps an old close code on
// a working connection, which belongs in the tooltip but brings no label.
test.each<[SocketState, number | null, string, number, string, string]>([
  ['open', null, '', 0, '', 'Koneksi akun aktif'],
  ['open', 1006, '', 0, '', 'Koneksi akun aktif · #1006'],
  ['closed', 1006, '', 3, 'Menyambung lagi', 'Koneksi terputus, menyambung lagi · #1006 · percobaan 3'],
  ['error', 4003, 'token <b>', 0, 'Masuk lagi', 'Sesi ditolak, silakan masuk lagi · #4003 · token <b>'],
])('a connection that is %s, after code %s with "%s" and %i tries, says "%s"', async (...row) => {
  const [state, closeCode, closeReason, attempt, label, title] = row;
  const diag = { closeCode, closeReason, attempt, lastConnectedAt: null };
  const { page } = await draw(<WsStatusBadge state={state} diag={diag} />);
  expect(page.textContent).toBe(label);
  // The reason `token <b>` must come back as literal text.
  expect(page.querySelector('[role=status]')?.getAttribute('title')).toBe(title);
});
