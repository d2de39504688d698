import type { Readiness, ReadinessItem } from '#records/profile';
import type { UnixMs } from '#records/units';
import { isRejected } from './exchangeKeys';
import type { Person } from './people';

const item = (id: string, label: string, isDone: boolean, hint: string, reason: string | null = null): ReadinessItem =>
  isDone ? { id, label, status: 'done', reason: null, hint: null } : { id, label, status: 'todo', reason, hint };

/** What a user has set up already, and what is still to do. */
export function readinessOf({ credentials, profile, risk, watchlist, telegram }: Person, now: UnixMs): Readiness {
  const working = credentials.filter((key) => !isRejected(key, now));
  const hasOnlyRejected = credentials.length > 0 && working.length === 0;
  const { safety_daily_loss_pct, safety_max_leverage, safety_require_sl } = risk;
  const items = [
    item(
      'api_key',
      'API key exchange terhubung',
      working.length > 0,
      'Hubungkan API key exchange di tab API Keys.',
      hasOnlyRejected ? 'rejected' : null,
    ),
    item(
      'withdraw_off',
      'Izin withdraw mati',
      working.length > 0 && !working.some(({ mayWithdraw }) => mayWithdraw),
      'Matikan izin withdraw di exchange.',
    ),
    item('telegram', 'Telegram terhubung', telegram !== null, 'Hubungkan Telegram di Settings.'),
    item(
      'breaker',
      'Proteksi risiko aktif',
      Boolean(safety_daily_loss_pct || safety_max_leverage || safety_require_sl),
      'Aktifkan minimal satu pengaman di Settings.',
    ),
    item(
      'default_exchange',
      'Exchange utama siap',
      working.some(({ exchange }) => exchange === profile.preferred_exchange),
      'Tambahkan API key untuk exchange utama Anda.',
    ),
    item('watchlist', 'Watchlist siap', Boolean(watchlist?.length), 'Tambahkan pair ke watchlist Anda.'),
  ];
  return { items, all_ready: items.every(({ status }) => status === 'done'), total: items.length };
}
