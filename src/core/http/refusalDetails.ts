import { at, isObject, type JsonObject } from '#base/jsonText';
import { isApiError } from './apiError';

/**
 * The details of a refusal with this status and code, or null when it is another. Only the full envelope counts,
 * `{"detail": {"error": {"code": …}}}`: these refusals open dialogs, so a code in passing must not look like one.
 */
export function refusalDetails(error: unknown, status: number, code: string): JsonObject | null {
  if (!isApiError(error) || error.status !== status) return null;
  const refusal = at(error.detail, 'detail', 'error');
  if (at(refusal, 'code') !== code) return null;
  const details = at(refusal, 'details');
  return isObject(details) ? details : {};
}
