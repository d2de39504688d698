import { at } from '#base/jsonText';
import { isApiError } from './apiError';
import { wordsOf } from './wordsOf';

/** What the service's envelope says under a name, with or without its outer `detail`. */
function envelopeText(error: unknown, name: 'code' | 'message'): string | null {
  if (!isApiError(error)) return null;
  return wordsOf(at(error.detail, 'detail', 'error', name)) ?? wordsOf(at(error.detail, 'error', name));
}

export const errorCodeOf = (error: unknown) => envelopeText(error, 'code');

/** The service's own words beside the code. */
export const serverErrorMessage = (error: unknown) => envelopeText(error, 'message');
