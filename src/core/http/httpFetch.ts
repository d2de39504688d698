import { API_ORIGIN } from '#base/settings';
import { apiErrorOf } from './apiError';
import { closeGaps } from './closeGaps';
import { fetchIfChanged } from './fetchIfChanged';
import { hearServiceTime } from './serviceClock';

/** Requests that are sent while the page closes have to outlive it. */
let isPageLeaving = false;
globalThis.addEventListener?.('pagehide', () => {
  isPageLeaving = true;
});
globalThis.addEventListener?.('pageshow', () => {
  isPageLeaving = false;
});

interface Exchange extends RequestInit {
  readonly headers: Readonly<Record<string, string>>;
  /** For large answers that seldom change: `fetchIfChanged` loads them only if they have changed. */
  readonly keepsCopy?: boolean;
}

/**
 * Sends one request to the service, with cookies, and answers with the parsed JSON. For status 204 the answer is
 * undefined after a GET, and an empty record otherwise.
 */
export async function httpFetch<Answer>(path: string, { keepsCopy, ...init }: Exchange): Promise<Answer> {
  const send = keepsCopy ? fetchIfChanged : fetch;
  const { method = 'GET' } = init;
  const askedAt = Date.now();
  const response = await send(API_ORIGIN + path, {
    keepalive: isPageLeaving,
    ...init,
    credentials: 'include',
    // In the browser's cache, reads of the same address wait for each other, so one that hangs would block the others.
    // Writes go without `no-store`: if the service has its own origin, it costs a preflight each time.
    cache: method === 'GET' ? 'no-store' : 'default',
  });
  hearServiceTime(response, askedAt);
  if (!response.ok) throw await apiErrorOf(response);
  const answer = response.status === 204 ? undefined : await response.json();
  closeGaps(answer);
  // A change without an answer returns an empty record, since any field of an answer may be missing.
  return answer ?? (method === 'GET' ? answer : {});
}

export function bearer(token: string | null): { readonly Authorization?: string } {
  return token ? { Authorization: `Bearer ${token}` } : {};
}
