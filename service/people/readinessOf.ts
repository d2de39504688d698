/*
 * Turns the record of one user into a checklist, from its arguments alone. The keys are first
 * reduced to those that `isRejected` lets through at `now`, and the items on the key, on
 * withdrawals and on the main exchange are judged by these. Each entry is built by the local
 * `item`, and `all_ready` is read from the finished list, so another entry counts without further
 * changes.
 */
import type { Readiness, ReadinessItem } from '#records/profile';
import type { UnixMs } from '#records/units';
import type { Say } from '#service/http';
import type { Words } from '#service/words';
import { isRejected } from './exchangeKeys';
import type { Person } from './people';

/** Checklist of the things that a user has set up and those still to do. */
export function readinessOf(
  { credentials, profile, risk, watchlist, telegram }: Person,
  now: UnixMs,
  say: Say,
): Readiness {
  const working = credentials.filter((key) => !isRejected(key, now));
  // False for a user without keys, so that the reason `rejected` is given only if there are keys
  // and none of them works.
  const hasOnlyRejected = credentials.length > 0 && working.length === 0;
  // One of the three is enough for `breaker`. A leverage limit of 0 is falsy and counts as not
  // set.
  const { safety_daily_loss_pct, safety_max_leverage, safety_require_sl } = risk;
  const item = (id: string, label: Words, isDone: boolean, hint: Words, reason: string | null = null): ReadinessItem =>
    isDone
      ? { id, label: say(label), status: 'done', reason: null, hint: null }
      : { id, label: say(label), status: 'todo', reason, hint: say(hint) };
  const items = [
    item(
      'api_key',
      { id: 'API key exchange terhubung', en: 'Exchange API key connected' },
      working.length > 0,
      { id: 'Hubungkan API key exchange di tab API Keys.', en: 'Connect an exchange API key on the API Keys tab.' },
      hasOnlyRejected ? 'rejected' : null,
    ),
    item(
      'withdraw_off',
      { id: 'Izin withdraw mati', en: 'Withdrawals are not allowed' },
      working.length > 0 && !working.some(({ mayWithdraw }) => mayWithdraw),
      { id: 'Matikan izin withdraw di exchange.', en: 'Turn off the permission to withdraw on the exchange.' },
    ),
    item('telegram', { id: 'Telegram terhubung', en: 'Telegram connected' }, telegram !== null, {
      id: 'Hubungkan Telegram di Settings.',
      en: 'Connect Telegram in the settings.',
    }),
    item(
      'breaker',
      { id: 'Proteksi risiko aktif', en: 'Risk protection is on' },
      Boolean(safety_daily_loss_pct || safety_max_leverage || safety_require_sl),
      { id: 'Aktifkan minimal satu pengaman di Settings.', en: 'Switch on at least one safeguard in the settings.' },
    ),
    item(
      'default_exchange',
      { id: 'Exchange utama siap', en: 'Main exchange ready' },
      working.some(({ exchange }) => exchange === profile.preferred_exchange),
      { id: 'Tambahkan API key untuk exchange utama Anda.', en: 'Add an API key for your main exchange.' },
    ),
    item('watchlist', { id: 'Watchlist siap', en: 'Watchlist ready' }, Boolean(watchlist?.length), {
      id: 'Tambahkan pair ke watchlist Anda.',
      en: 'Add pairs to your watchlist.',
    }),
  ];
  return { items, all_ready: items.every(({ status }) => status === 'done'), total: items.length };
}
