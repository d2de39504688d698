import { currentPlace } from '#base/address';
import { placeAfterSignIn } from '#core/session/placeAfterSignIn';

/** Parameters that are meant for the sign-in page itself. */
const OWN = ['next', 'partial', 'oidc_error', 'tg', 'ref', 'intro', 'intro_slide'];

/** Where somebody wanted to go who was sent to the sign-in page: its `next`, or its query as the application's. */
export function wantedPlace(): string {
  const { query } = currentPlace();
  const next = query.get('next');
  if (next !== null) return placeAfterSignIn(next);
  const rest = new URLSearchParams([...query].filter(([name]) => !OWN.includes(name))).toString();
  return rest ? `/?${rest}` : '/';
}
