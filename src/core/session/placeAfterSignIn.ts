import { safeInternalPath } from '#base/safeInternalPath';
import { withoutMark } from './departure';

const SIGN_IN = /^\/(login|register|auth)\b/;

/** The place to which `next` may lead after a sign-in: into the application, never back to a sign-in form. */
export function placeAfterSignIn(next: string | null): string {
  const place = withoutMark(safeInternalPath(next));
  return SIGN_IN.test(place) ? '/' : place;
}
