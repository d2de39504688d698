import { at } from '#base/jsonText';
import { isApiError } from '#core/http/apiError';
import { errorCodeOf } from '#core/http/errorEnvelope';

/** The code of a refusal in one of the forms that carry one in an object. A bare text is none. */
export function authErrorCode(error: unknown): string | null {
  const code = errorCodeOf(error) ?? (isApiError(error) && at(error.detail, 'code'));
  return typeof code === 'string' ? code : null;
}
