import { API_ORIGIN } from '#base/settings';

/** What a failed request throws: its status and its body, read as JSON where it is JSON. */
export interface ApiError {
  readonly status: number;
  readonly detail: unknown;
}

export interface RequestOptions {
  readonly method?: string;
  readonly body?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly signal?: AbortSignal;
}

/** The one way to the service's interface: answers the parsed JSON, or nothing for status 204. */
export async function apiRequest<Answer>(
  path: string,
  init: RequestOptions = {},
  token: string | null = null,
): Promise<Answer> {
  const response = await fetch(API_ORIGIN + path, {
    ...init,
    headers: {
      'Content-Type': 'application/json',
      ...init.headers,
      ...(token ? { Authorization: `Bearer ${token}` } : {}),
    },
    credentials: 'include',
  });
  if (!response.ok) {
    const error: ApiError = { status: response.status, detail: await response.text() };
    throw error;
  }
  const answer = response.status === 204 ? undefined : await response.json();
  return answer;
}
