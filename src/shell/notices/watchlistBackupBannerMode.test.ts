/*
 * Checks which notice a backup leads to, written as `mode: count`, or that there is none. All
 * times are counted back from one fixed moment, so the results don't depend on the clock.
 */
import { expect, test } from 'vitest';
import { watchlistBackupBannerMode } from './watchlistBackupBannerMode';

const NOW = Date.UTC(2026, 4, 14, 12);
const ago = (hours: number) => new Date(NOW - hours * 3_600_000).toISOString();

// The window is 48 hours unless the backup sets its own, and its end is excluded: 47 passes, 48
// doesn't. A recent restore wins even over a later save.
test.each([
  ['nothing is known of one', null, undefined],
  ['it was saved 47 hours ago', { jumlah: 4, pada: ago(47) }, 'simpan: 4'],
  ['it was saved 48 hours ago', { jumlah: 4, pada: ago(48) }, undefined],
  ['nothing was saved', { jumlah: 0, pada: ago(1) }, undefined],
  ['the service wants it shown for a shorter time', { jumlah: 4, pada: ago(3), tenggat_banner_jam: 2 }, undefined],
  ['the time cannot be read', { jumlah: 4, pada: 'yesterday' }, undefined],
  [
    'it was restored after that',
    { jumlah: 4, pada: ago(1), dipulihkan_jumlah: 3, dipulihkan_pada: ago(2) },
    'pulih: 3',
  ],
  [
    'it was restored long ago and saved since',
    { jumlah: 4, pada: ago(1), dipulihkan_jumlah: 3, dipulihkan_pada: ago(50) },
    'simpan: 4',
  ],
])('the notice about the watchlist’s backup when %s', (_, backup, told) => {
  const notice = watchlistBackupBannerMode(backup, NOW);
  expect(notice ? `${notice.mode}: ${notice.count}` : undefined).toBe(told);
});
