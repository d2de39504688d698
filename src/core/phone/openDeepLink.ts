import { goTo, safeInternalPath } from '#base/address';
import { authStore } from '#core/session/authStore';
import { exchangeAppOAuthCode, isGoogleLoginOpen } from './appGoogleLogin';

function parse(link: string): URL | null {
  try {
    return new URL(link);
  } catch {
    return null;
  }
}

/**
 * Follows a link that another application has opened here. All known links end a sign-in; others are ignored. Any
 * application can send one, so it moves a signed-in user only if they have started a sign-in here.
 */
export function openDeepLink(link: string): void {
  const url = parse(link);
  if (url?.protocol !== 'corvane:') return;
  if (authStore.getState().user && !isGoogleLoginOpen()) return;
  const next = safeInternalPath(url.searchParams.get('next'));
  const code = url.searchParams.get('code');
  const partial = url.searchParams.get('partial');
  const error = url.searchParams.get('oidc_error');
  if (code) exchangeAppOAuthCode(code, next);
  else if (partial) goTo({ path: '/auth/2fa-challenge', query: { partial, next } });
  else if (error) goTo(`/login?oidc_error=${encodeURIComponent(error)}`);
}
