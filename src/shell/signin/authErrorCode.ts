import { at } from '#base/jsonText';
import { isApiError } from '#core/http/apiError';

/** The code of a refusal in one of the forms that carry one in an object. A bare text is none. */
export function authErrorCode(error: unknown): string | null {
  if (!isApiError(error)) return null;
  const { detail } = error;
  const code = at(detail, 'detail', 'error', 'code') ?? at(detail, 'error', 'code') ?? at(detail, 'code');
  return typeof code === 'string' ? code : null;
}
