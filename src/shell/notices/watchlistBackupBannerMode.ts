import { HOUR_MS } from '#base/durations';
import type { WatchlistBackup } from '#records/profile';
import type { IsoTime, UnixMs } from '#records/units';

interface BackupNotice {
  /** Whether the watchlist was restored (`pulih`) or saved (`simpan`). */
  readonly mode: 'pulih' | 'simpan';
  readonly count: number;
  /** Storage key for its dismissal. */
  readonly key: string;
}

export function withinBannerWindow(time: IsoTime | null | undefined, hours: number, reference: UnixMs): boolean {
  // A time that can't be read gives NaN, which compares as false.
  return hours > 0 && reference - Date.parse(time ?? '') < hours * HOUR_MS;
}

/** Notice about the watchlist's backup. Null if there is nothing new. */
export function watchlistBackupBannerMode(
  backup: Partial<WatchlistBackup> | null | undefined,
  reference: UnixMs,
): BackupNotice | null {
  const hours = backup?.tenggat_banner_jam ?? 48;
  const restored = backup?.dipulihkan_jumlah ?? 0;
  if (restored > 0 && withinBannerWindow(backup?.dipulihkan_pada, hours, reference))
    return { mode: 'pulih', count: restored, key: `wl_cadangan_tutup_pulih_${backup?.dipulihkan_pada}` };
  const saved = backup?.jumlah ?? 0;
  if (saved > 0 && withinBannerWindow(backup?.pada, hours, reference))
    return { mode: 'simpan', count: saved, key: `wl_cadangan_tutup_simpan_${backup?.pada}` };
  return null;
}
