import { isObject, parseJson } from '#base/jsonText';

/** What a refused request throws: the answer's status and its body, read as JSON where it is JSON. */
export interface ApiError {
  readonly status: number;
  readonly detail: unknown;
}

/** Network failures, aborted requests and time-outs are not: with them nobody knows whether the service has acted. */
export function isApiError(error: unknown): error is ApiError {
  return isObject(error) && typeof error.status === 'number' && 'detail' in error;
}

/** The service does not know the caller, or not any more. */
export const isRefused = (error: unknown): boolean => isApiError(error) && error.status === 401;

/** What was asked for does not exist. */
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
