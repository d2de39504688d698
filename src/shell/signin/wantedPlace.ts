import { currentPlace } from '#base/address';
import { placeAfterSignIn } from '#core/session/placeAfterSignIn';

/** Parameters for the sign-in page itself. */
const OWN = ['next', 'partial', 'oidc_error', 'tg', 'ref', 'intro', 'intro_slide'];

/** Place that the user wanted before the sign-in: the page's `next`, or "/" with the rest of its query. */
export function wantedPlace(): string {
  const { query } = currentPlace();
  const next = query.get('next');
  if (next !== null) return placeAfterSignIn(next);
  const rest = new URLSearchParams([...query].filter(([name]) => !OWN.includes(name))).toString();
  return rest ? `/?${rest}` : '/';
}
