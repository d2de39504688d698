import { safeInternalPath } from '#base/safeInternalPath';
import { withoutMark } from './departure';

const SIGN_IN = /^\/(login|register|auth)\b/;

/** Where an address may lead somebody who has just signed in: into the application, and not back to a form for that. */
export function placeAfterSignIn(next: string | null): string {
  const place = withoutMark(safeInternalPath(next));
  return SIGN_IN.test(place) ? '/' : place;
}
