import { useEffectEvent, useLayoutEffect } from 'react';
import { currentPlace, goTo, type Place, usePlace } from '#base/address';
import { keepPartial, keptPartial, takeReturn, withoutMark } from '#core/session/departure';
import { keepReferralCode } from '#core/session/referralCode';

interface Arrivals {
  /** Google or Telegram has signed the user in. */
  readonly onToken: (token: string) => void;
  /** The second factor is still missing. */
  readonly onPartial: (partialToken: string) => void;
  readonly onError: (code: string) => void;
  /** The user is known to Telegram, but has no account here yet. */
  readonly onNewcomer: (linkToken: string) => void;
}

/**
 * Handles what visitors from Google, Telegram or an invitation bring in the address, also while the page is open.
 * Tokens and errors are removed from the address at once, so that neither the history nor a reload contains them.
 */
export function useArrivals({ onToken, onPartial, onError, onNewcomer }: Arrivals): void {
  const place = usePlace();

  const receive = useEffectEvent(({ query, hash }: Place) => {
    keepReferralCode(query.get('ref'));
    const token = new URLSearchParams(hash.slice(1)).get('token');
    const [partial, linkToken] = [query.get('partial'), query.get('tg')];
    const [error, next] = [query.get('oidc_error'), query.get('next')];
    if (!token && !partial && !linkToken && !error) return;
    goTo({ change: { partial: null, tg: null, oidc_error: null, next: next && withoutMark(next) } }, 'replace');
    const isExpected = takeReturn(next);
    if ((token || partial || linkToken) && !isExpected) onError('oidc_state_mismatch');
    else if (token) onToken(token);
    else if (partial) {
      keepPartial(partial);
      onPartial(partial);
    } else if (linkToken) onNewcomer(linkToken);
    else if (error) onError(error);
  });

  /** Phones may reload the page when the user returns to it with a code. */
  const goOn = useEffectEvent(() => {
    const partial = keptPartial();
    if (partial && currentPlace().path === '/auth/2fa-challenge') onPartial(partial);
  });

  useLayoutEffect(() => goOn(), []);

  useLayoutEffect(() => {
    // Effects may run twice; the first run has taken everything.
    if (place === currentPlace()) receive(place);
  }, [place]);
}
