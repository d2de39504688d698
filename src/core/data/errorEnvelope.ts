import { at } from '#base/jsonText';
import { isApiError } from '#core/http/apiError';

const isText = (value: unknown): value is string => typeof value === 'string' && value.trim() !== '';

/** What the service's envelope says under a name, with or without its outer `detail`. */
function envelopeText(error: unknown, name: 'code' | 'message'): string | null {
  if (!isApiError(error)) return null;
  return [at(error.detail, 'detail', 'error', name), at(error.detail, 'error', name)].find(isText) ?? null;
}

export const errorCodeOf = (error: unknown) => envelopeText(error, 'code');

/** The service's own words beside the code. */
export const serverErrorMessage = (error: unknown) => envelopeText(error, 'message');
