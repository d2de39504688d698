import { API_ORIGIN } from '#base/settings';
import { apiErrorOf } from './apiError';
import { closeGaps } from './closeGaps';
import { fetchIfChanged } from './fetchIfChanged';
import { hearServiceTime } from './serviceClock';

/** What is sent as the page goes has to outlive it. */
let isPageLeaving = false;
globalThis.addEventListener?.('pagehide', () => {
  isPageLeaving = true;
});
globalThis.addEventListener?.('pageshow', () => {
  isPageLeaving = false;
});

interface Exchange extends RequestInit {
  readonly headers: Readonly<Record<string, string>>;
  /** For a large answer that seldom changes. */
  readonly keepsCopy?: boolean;
}

/** One exchange with the service, cookies included: answers the parsed JSON, or nothing for status 204. */
export async function httpFetch<Answer>(path: string, { keepsCopy, ...init }: Exchange): Promise<Answer> {
  const send = keepsCopy ? fetchIfChanged : fetch;
  const { method = 'GET' } = init;
  const askedAt = Date.now();
  const response = await send(API_ORIGIN + path, {
    keepalive: isPageLeaving,
    ...init,
    credentials: 'include',
    // In the browser's cache reads of the same address wait for each other: one that hangs would hold up all others.
    // Where the service has an origin of its own, `no-store` also costs a preflight each time, so writes go without.
    cache: method === 'GET' ? 'no-store' : 'default',
  });
  hearServiceTime(response, askedAt);
  if (!response.ok) throw await apiErrorOf(response);
  const answer = response.status === 204 ? undefined : await response.json();
  closeGaps(answer);
  // What was done without a word: every field is missing then, as any of them may be.
  return answer ?? (method === 'GET' ? answer : {});
}

export function bearer(token: string | null): { readonly Authorization?: string } {
  return token ? { Authorization: `Bearer ${token}` } : {};
}
