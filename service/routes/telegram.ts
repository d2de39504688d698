/*
 * Links Telegram accounts to users and completes sign-ins that involve them. Short codes and
 * tokens come from stores on the access object and are exchanged there for a Telegram account or a
 * user. A Telegram account may belong to one user only, which is checked before a link is stored.
 */
import { type Routes, refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';
import type { TelegramAccount } from '#service/people/people';
import { register } from '#service/people/register';
import { readText } from '#service/readText';

export function telegramRoutes(access: Access): Routes {
  const { people, sessions } = access;

  function checkFree({ id }: TelegramAccount): void {
    if (people.findByTelegram(id))
      throw refuse(409, 'TELEGRAM_ALREADY_LINKED', {
        id: 'Akun Telegram ini sudah terhubung ke akun lain.',
        en: 'This Telegram account is linked to another account.',
      });
  }

  return {
    'GET /auth/telegram/status': ({ caller }) => {
      const { telegram } = people.get(caller.id);
      return {
        linked: telegram !== null,
        configured: true,
        telegram_id: telegram?.id ?? null,
        // Null without a link, because the client would send the user to a bot of that name on the real Telegram.
        bot_username: telegram && 'corvane_bot',
      };
    },

    'POST /auth/telegram/register': ({ body, request }) => {
      const code = readText('link_token', body.link_token);
      // Only looks at the code, so that a registration refused further down leaves it usable. It
      // is taken once the new user exists.
      const telegram = access.telegramLinks.look(code);
      checkFree(telegram);
      const id = register(access, body, request);
      people.change(id, { telegram: access.telegramLinks.take(code) });
      return access.signIn(id, request);
    },

    'POST /auth/telegram/link': ({ caller, body }) => {
      sessions.requireFresh(caller);
      const telegram = access.telegramLinks.take(readText('link_token', body.link_token));
      // A repeated link by the same user must skip the check, which would find the caller as the
      // owner and answer 409.
      const was_already_linked = people.get(caller.id).telegram?.id === telegram.id;
      if (!was_already_linked) checkFree(telegram);
      people.change(caller.id, { telegram });
      return { was_already_linked, username: telegram.username, sync_ok: true };
    },

    'POST /auth/telegram/unlink': ({ caller }) => {
      sessions.requireFresh(caller);
      people.change(caller.id, { telegram: null });
      return { linked: false };
    },

    'POST /auth/oidc/telegram/link/start': ({ caller, query, request }) => {
      sessions.requireFresh(caller);
      // The state is issued for this caller, which ties the later step of the link to the user who
      // started it.
      const state = access.telegramStates.issue(caller.id);
      const door = new URL('/api/v1/auth/oidc/telegram/link', `http://${request.headers.host}`);
      // URLSearchParams escapes the values, so a next of '/a?b=1' becomes '%2Fa%3Fb%3D1' and stays
      // one parameter.
      door.search = new URLSearchParams({ state, next: query.next }).toString();
      return { authorize_url: door.href };
    },

    'POST /auth/oidc/telegram/2fa-complete': ({ body, request }) => {
      // The partial token is taken before the code is checked, so it serves for a single try.
      const user = access.partialSignIns.take(readText('partial_token', body.partial_token));
      if (!access.passesSecondFactor(user, readText('totp_code', body.totp_code))) throw refuse(400, 'INVALID_TOTP');
      return access.signIn(user, request);
    },
  };
}
