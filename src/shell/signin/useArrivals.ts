import { useEffectEvent, useLayoutEffect } from 'react';
import { currentPlace, goTo, type Place, usePlace } from '#base/address';
import { takeDeparture } from '#core/session/departure';
import { keepReferralCode } from '#core/session/referralCode';

interface Arrivals {
  /** Google or Telegram has signed somebody in. */
  readonly onToken: (token: string) => void;
  /** The second factor is still missing. It stays in the address: phones reload a page that one comes back to. */
  readonly onPartial: (partialToken: string) => void;
  readonly onError: (code: string) => void;
  /** Telegram knows somebody who has no account here yet. */
  readonly onNewcomer: (linkToken: string) => void;
}

/**
 * What people bring along in the address who come from Google, Telegram or an invitation, also while the page is open.
 * It is taken out of the address at once, so that neither the history nor a reload has it.
 */
export function useArrivals({ onToken, onPartial, onError, onNewcomer }: Arrivals): void {
  const place = usePlace();
  const partial = place.query.get('partial');
  const askForSecondFactor = useEffectEvent(onPartial);

  const receive = useEffectEvent(({ query, hash }: Place) => {
    keepReferralCode(query.get('ref'));
    const token = new URLSearchParams(hash.slice(1)).get('token');
    const error = query.get('oidc_error');
    const linkToken = query.get('tg');
    if (token) goTo({}, 'replace');
    if (error || linkToken) goTo({ change: { oidc_error: null, tg: null } }, 'replace');
    if ((token || linkToken) && !takeDeparture()) onError('oidc_state_mismatch');
    else if (token) onToken(token);
    else if (linkToken) onNewcomer(linkToken);
    else if (error) onError(error);
  });

  useLayoutEffect(() => {
    // Effects may run twice; the first run has taken everything.
    if (place === currentPlace()) receive(place);
  }, [place]);

  useLayoutEffect(() => {
    if (partial) askForSecondFactor(partial);
  }, [partial]);
}
