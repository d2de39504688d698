import {
  getTelegramStatus,
  linkTelegram,
  listSessions,
  revokeAllSessions,
  revokeSession,
  unlinkTelegram,
} from '#core/api/auth';
import { actionText } from '#core/query/actionText';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { toast } from '#core/stores/toastStore';

export const telegramStatusQuery = () =>
  defineQuery({ key: ['auth', 'telegram', 'status'], fetch: getTelegramStatus, staleTime: 60_000, keepPrevious: true });

export const linkTelegramMutation = defineMutation({
  oneAtATime: (link) => link,
  request: linkTelegram,
  succeeded({ was_already_linked, username, sync_ok }) {
    if (was_already_linked) toast.info(actionText('aksiBersama.telegramSudahTerhubung'));
    else toast.success(actionText('aksiHasil.telegramTerhubung', { name: username ? ` (@${username})` : '' }));
    if (sync_ok === false) toast.error(actionText('aksiHasil.telegramBelumSinkron'));
  },
  invalidates: [['auth', 'telegram', 'status']],
  reauth: 'aksiBersama.reauthHubungkanTelegram',
  failure: 'aksiGagal.hubungkanTelegram',
  invalidatesAnyway: [['notifications', 'preferences']],
});

export const unlinkTelegramMutation = defineMutation({
  oneAtATime: () => 'telegram',
  request: unlinkTelegram,
  success: 'aksiBersama.telegramDilepas',
  invalidates: [
    ['auth', 'telegram', 'status'],
    ['notifications', 'preferences'],
  ],
  reauth: 'aksiBersama.reauthLepasTelegram',
  failure: 'aksiGagal.lepasTelegram',
});

export const sessionsQuery = () =>
  defineQuery({ key: ['auth', 'sessions'], fetch: listSessions, staleTime: 30_000, poll: 60_000, keepPrevious: true });

export const revokeSessionMutation = defineMutation({
  oneAtATime: (id: string) => id,
  request: revokeSession,
  success: 'aksiBersama.sesiDicabut',
  invalidates: [['auth', 'sessions']],
  failure: 'aksiGagal.cabutSesi',
});

export const revokeAllSessionsMutation = defineMutation({
  oneAtATime: () => 'all',
  request: revokeAllSessions,
  success: ({ revoked }) => actionText('aksiBersama.logoutSemuaDevice', { n: revoked }),
  invalidates: [['auth', 'sessions']],
  failure: 'aksiBersama.gagalLogoutSemuaDevice',
});
