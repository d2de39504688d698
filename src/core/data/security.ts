/*
 * Reads and changes what guards the account: the Telegram link, the sessions, the password, the
 * second factor and its recovery codes. Most changes only invalidate the queries that show them.
 * Revoking all sessions, changing the password and disabling the second factor also end the
 * session of this tab, so they sign out locally once the service has agreed. Enabling the second
 * factor answers with recovery codes and invalidates nothing; the user's profile is refetched
 * after a code has been verified.
 */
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
import { withParts } from '#core/api/withParts';
import { MISSING } from '#core/format/writeNumber';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { signOutAction } from '#core/session/signOutAction';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { PartOf } from '#records/operations';

export const telegramStatusQuery = () =>
  defineQuery({ key: ['auth', 'telegram', 'status'], fetch: getTelegramStatus, staleTime: 60_000, keepPrevious: true });

export const linkTelegramMutation = defineMutation({
  oneAtATime: (link) => link,
  request: linkTelegram,
  succeeded({ was_already_linked, username, sync_ok }) {
    if (was_already_linked) toast.info(translate('aksiBersama.telegramSudahTerhubung'));
    else toast.success(translate('aksiHasil.telegramTerhubung', { name: username ? ` (@${username})` : '' }));
    // Compared with false, since a missing `sync_ok` is no report of a failure.
    if (sync_ok === false) toast.error(translate('aksiHasil.telegramBelumSinkron'));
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

/**
 * Polled each minute, since sessions begin and end on other devices without this tab taking part.
 */
export const sessionsQuery = () =>
  defineQuery({ key: ['auth', 'sessions'], fetch: listSessions, staleTime: 30_000, poll: 60_000, keepPrevious: true });

export const revokeSessionMutation = defineMutation({
  // Keyed by session, so several different sessions can be revoked at the same time.
  oneAtATime: (id: string) => id,
  request: revokeSession,
  success: 'aksiBersama.sesiDicabut',
  invalidates: [['auth', 'sessions']],
  failure: 'aksiGagal.cabutSesi',
});

export const revokeAllSessionsMutation = defineMutation({
  oneAtATime: () => 'all',
  request: revokeAllSessions,
  // The user has ended the session of this device too.
  succeeded: () => {
    signOutAction();
  },
  // Only a missing count is replaced by the placeholder; a count of 0 is shown as 0.
  success: ({ revoked }) => translate('aksiBersama.logoutSemuaDevice', { n: revoked ?? MISSING }),
  failure: 'aksiBersama.gagalLogoutSemuaDevice',
});

/** The caller reports the outcome. */
export const resendVerifyEmailMutation = defineMutation({
  oneAtATime: () => 'email',
  request: resendVerifyEmail,
  invalidates: [['profile', 'user']],
});

/** Answers where to continue: on a page of Telegram, which leads back to the settings. */
export const startTelegramLinkMutation = defineMutation({
  oneAtATime: () => 'telegram',
  request: (token) => startTelegramLink(token),
  reauth: 'aksiBersama.reauthHubungkanTelegram',
});

/**
 * For changes that end all sessions of the user, including this one. The page is loaded again, so that nothing typed or
 * shown remains in it.
 */
function leaveEndedSession(): void {
  // Signing out comes first, since code after the start of a page load may no longer run.
  signOutAction();
  openPage('/login');
}

/** The caller shows why these mutations were refused. */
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
  request: (token) => withParts(enableTwofa(token), 'recovery_codes'),
});
export const verifyTwofaMutation = defineMutation({
  oneAtATime: (code) => code,
  isSecret: true,
  request: verifyTwofa,
  // A request can succeed and still answer that the second factor is not enabled. That must not
  // count as a change.
  changedNothing: ({ enabled }) => !enabled,
  invalidates: [['profile', 'user']],
  waits: true,
});
export const renewRecoveryCodesMutation = defineMutation({
  oneAtATime: () => 'codes',
  isSecret: true,
  request: (token, proof: PartOf<'POST /auth/2fa/recovery/regenerate', 'body'>) =>
    withParts(regenerateRecoveryCodes(token, proof), 'recovery_codes'),
});
