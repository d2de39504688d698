/*
 * Lets a visitor pick an account on a page and then signs them in or links it. The handlers are
 * called twice: without `as` they show the choices, whose links mostly lead back to the same
 * address with `as` added, and with `as` they act on the choice. A sign-in ends in a redirect with
 * a token or code, or with a partial sign-in if the person has a second factor. Between the two
 * calls, the query carries what is needed.
 */
import { randomInt } from 'node:crypto';
import { safeInternalPath } from '#base/safeInternalPath';
import type { Doors } from '#service/createApi';
import { type Answer, Refusal } from '#service/http';
import type { ReceivedCall } from '#service/receiveCall';
import { choicePage } from './choicePage';
import type { Access } from './createAccess';
import type { TelegramAccount } from './people';

const PHONE = 'corvane://sign-in';

/**
 * The values are encoded, so a `next` of `/a?b=1` stays a single parameter: `next=%2Fa%3Fb%3D1`.
 */
const withQuery = (address: string, query: Readonly<Record<string, string>>): string =>
  `${address}?${new URLSearchParams(query)}`;

/** Address of the current page with the user's choice as the parameter `as`. */
const choosing = ({ request, query }: ReceivedCall, as: string): string =>
  withQuery(request.url?.split('?')[0] ?? '', { ...query, as });

/**
 * The upper bound of `randomInt` is exclusive; both bounds together give an id of ten digits.
 */
const newTelegramAccount = (username: string): TelegramAccount => ({
  id: String(randomInt(1_000_000_000, 9_999_999_999)),
  username,
});

/**
 * Pages that stand in for the sign-in of Google and Telegram, and redirect back like them. `clientOrigin` is the origin
 * of the client's pages if they are served elsewhere.
 */
export function signInPages(access: Access, clientOrigin = ''): Doors {
  const { people } = access;

  // Paths get the client's origin in front. The app's address begins with its scheme, not with a
  // slash, and is left as it is.
  function redirect({ response }: ReceivedCall, address: string): Answer {
    response.setHeader('Location', address.startsWith('/') ? clientOrigin + address : address);
    return { status: 303 };
  }

  function askSecondFactor(call: ReceivedCall, user: string): Answer {
    const { client, next = '/' } = call.query;
    const partial = access.partialSignIns.issue(user);
    return redirect(call, withQuery(client === 'app' ? PHONE : '/auth/2fa-challenge', { partial, next }));
  }

  async function google(call: ReceivedCall): Promise<Answer> {
    const { as, next = '/', client, code_challenge: challenge = '' } = call.query;
    const isPhone = client === 'app';
    // An unknown `as` finds nobody and shows the choices again, like a missing one.
    const chosen = people.all().find(({ profile }) => profile.id === as);
    if (!chosen)
      return choicePage('Sign in as …', 'This page stands in for Google.', [
        ...people.all().map(({ profile }) => ({ label: profile.email, address: choosing(call, profile.id) })),
        { label: 'Nobody', address: withQuery(isPhone ? PHONE : '/login', { oidc_error: 'oauth_failed' }) },
      ]);
    const { id: user } = chosen.profile;
    // Must come before both ways of finishing below, or the app would get a code and the browser a
    // token without the second factor being asked for.
    if (chosen.totpKey !== null) return askSecondFactor(call, user);
    if (isPhone) return redirect(call, withQuery(PHONE, { code: access.appSignIns.issue({ user, challenge }), next }));
    const { access_token: token } = await access.signIn(user, call.request);
    return redirect(call, withQuery('/login/oauth/complete', { token, next }));
  }

  async function telegram(call: ReceivedCall): Promise<Answer> {
    const { as, next = '/' } = call.query;
    if (as === undefined)
      return choicePage('Sign in as …', 'This page stands in for Telegram.', [
        ...people
          .all()
          .flatMap(({ telegram: account }) =>
            account ? [{ label: `@${account.username}`, address: choosing(call, account.id) }] : [],
          ),
        {
          label: 'Somebody without an account here',
          address: withQuery('/login', { tg: access.telegramLinks.issue(newTelegramAccount('newcomer')), next }),
        },
      ]);
    const person = people.findByTelegram(as);
    // Unlike in `google`, an unknown `as` ends at the login page with an error.
    if (!person) return redirect(call, withQuery('/login', { oidc_error: 'oidc_user_not_registered' }));
    if (person.totpKey !== null) return askSecondFactor(call, person.profile.id);
    const { access_token: token } = await access.signIn(person.profile.id, call.request);
    // The token follows the `#`, a part of the address that browsers don't send when they request
    // `/login`.
    return redirect(call, `${withQuery('/login', { next })}#${new URLSearchParams({ token })}`);
  }

  function linkTelegram(call: ReceivedCall): Answer {
    const { state = '', as } = call.query;
    // The base only serves to parse a path; its host is dropped in `redirectBack`. If `back` holds
    // `/settings?tab=a`, success leads to `/settings?tab=a&link_ok=1`.
    const back = new URL(safeInternalPath(call.query.next, 'http://page'), 'http://page');
    const redirectBack = (name: string, value: string): Answer => {
      back.searchParams.set(name, value);
      return redirect(call, back.pathname + back.search);
    };
    // Declining returns before the state is looked up, so it doesn't touch it.
    if (as === 'nobody') return redirectBack('link_error', 'link_fail');
    try {
      // Both visits call `look`, and only the confirmed one calls `take`, because the links on the
      // page carry the same `state` and still have to find it.
      const { profile } = people.get(access.telegramStates.look(state));
      const username = profile.email.split('@')[0] ?? '';
      if (as === undefined)
        return choicePage('Link Telegram?', `${profile.email} will be linked to this account of Telegram:`, [
          { label: `@${username}`, address: choosing(call, username) },
          { label: 'None', address: choosing(call, 'nobody') },
        ]);
      people.change(access.telegramStates.take(state), { telegram: newTelegramAccount(username) });
      return redirectBack('link_ok', '1');
    } catch (error) {
      // Only a `Refusal` is reported as an invalid state; other errors are passed on.
      if (error instanceof Refusal) return redirectBack('link_error', 'oidc_invalid_state');
      throw error;
    }
  }

  return {
    'GET /auth/login/oauth/google': google,
    'GET /auth/oidc/telegram/start': telegram,
    'GET /auth/oidc/telegram/link': linkTelegram,
  };
}
