import { isObject, parseJson } from '#base/jsonText';

/** Thrown for refused requests: status and body of the answer. The body is parsed if it is JSON. */
export interface ApiError {
  readonly status: number;
  readonly detail: unknown;
}

/**
 * False for network failures, aborted requests and timeouts, after which it is unknown whether the service has acted.
 */
export function isApiError(error: unknown): error is ApiError {
  return isObject(error) && typeof error.status === 'number' && 'detail' in error;
}

/** Whether the service does not know the caller, or no longer does. */
export const isRefused = (error: unknown): boolean => isApiError(error) && error.status === 401;

export const isNotFound = (error: unknown): boolean => isApiError(error) && error.status === 404;

export async function apiErrorOf(response: Response): Promise<ApiError> {
  const { status } = response;
  try {
    const text = await response.text();
    const json = parseJson(text);
    return { status, detail: json === undefined ? text : json };
  } catch {
    return { status, detail: `<HTTP ${status}>` };
  }
}
