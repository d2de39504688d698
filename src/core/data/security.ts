import { openPage } from '#base/address';
import {
  changePassword,
  disableTwofa,
  enableTwofa,
  getTelegramStatus,
  linkTelegram,
  listSessions,
  regenerateRecoveryCodes,
  resendVerifyEmail,
  revokeAllSessions,
  revokeSession,
  startTelegramLink,
  unlinkTelegram,
  verifyTwofa,
} from '#core/api/auth';
import { actionText } from '#core/query/actionText';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { signOutAction } from '#core/session/signOutAction';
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
  // This device's session has ended too, by the user's own wish.
  succeeded: () => {
    signOutAction();
  },
  success: ({ revoked }) => actionText('aksiBersama.logoutSemuaDevice', { n: revoked }),
  failure: 'aksiBersama.gagalLogoutSemuaDevice',
});

/** Who asks for it says how it went. */
export const resendVerifyEmailMutation = defineMutation({
  oneAtATime: () => 'email',
  request: resendVerifyEmail,
  invalidates: [['profile', 'user']],
});

/** Answers where to go on: a page of Telegram's, which leads back to the settings. */
export const startTelegramLinkMutation = defineMutation({
  oneAtATime: () => 'telegram',
  request: (token) => startTelegramLink(token),
  reauth: 'aksiBersama.reauthHubungkanTelegram',
});

/**
 * For what ends all sessions of the user, this one too. The page starts anew, so that nothing of what was typed or shown
 * is left in it.
 */
function leaveEndedSession(): void {
  signOutAction();
  openPage('/login');
}

/** Who asks for these says why they were refused. */
export const changePasswordMutation = defineMutation({
  oneAtATime: () => 'password',
  isSecret: true,
  request: changePassword,
  succeeded: leaveEndedSession,
});
export const disableTwofaMutation = defineMutation({
  oneAtATime: () => 'twofa',
  isSecret: true,
  request: disableTwofa,
  succeeded: leaveEndedSession,
});
export const enableTwofaMutation = defineMutation({
  oneAtATime: () => 'twofa',
  isSecret: true,
  request: enableTwofa,
});
export const verifyTwofaMutation = defineMutation({
  oneAtATime: (code) => code,
  isSecret: true,
  request: verifyTwofa,
  changedNothing: ({ enabled }) => !enabled,
  invalidates: [['profile', 'user']],
  waits: true,
});
export const renewRecoveryCodesMutation = defineMutation({
  oneAtATime: () => 'codes',
  isSecret: true,
  request: regenerateRecoveryCodes,
});
