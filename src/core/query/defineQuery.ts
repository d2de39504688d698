import { keepPreviousData, type QueryKey, queryOptions } from '@tanstack/react-query';
import { whenPainted } from '#base/paintFirst';
import { abortableRead } from '#core/http/abortableRead';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import { isSignedIn } from './isSignedIn';
import { constant, type LiveValue } from './liveValue';
import { isFailing } from './pace';

/**
 * Milliseconds between two requests while the page is visible: fixed, changing by itself, or depending on the answer.
 */
export type Poll<Answer> = number | LiveValue<number> | ((answer: Answer | undefined) => number | false);

/**
 * Changes an answer for screens by what only the client knows, like positions being closed. The cache keeps the
 * original.
 */
export interface View<Answer> {
  readonly of: (answer: Answer) => Answer;
  /** A number that differs whenever `of` may give another result for the same answer. */
  readonly changes: LiveValue<number>;
}

/**
 * Type of answers. The cache can't hold undefined, so optional ones are fetched as `(await getNewsActiveWindow()) ??
 * null`.
 */
export type Something = NonNullable<unknown> | null;

/** `fetch` is null while there is nothing to ask for yet: `fetch: id ? (token) => getZoneDetail(token, id) : null`. */
type Source<Answer> =
  | {
      readonly fetch: ((token: string) => Promise<Answer>) | null;
      /** The query runs only while this is true; by default while a user is signed in. */
      readonly gate?: LiveValue<boolean>;
    }
  | {
      readonly fetch: (() => Promise<Answer>) | null;
      /** Needs no sign-in. */
      readonly gate: 'none';
    };

type Definition<Answer> = Source<Answer> & {
  /** Begins with the word by which `invalidates` finds the query. Missing parts count as null. */
  readonly key: readonly [root: string, ...parts: readonly unknown[]];
  /** Milliseconds for which an answer is reused without a refetch. With `static` it is never refetched. */
  readonly staleTime?: number | 'static';
  /** Milliseconds for which an unused answer stays in the cache; by default a day. */
  readonly keepMs?: number;
  readonly poll?: Poll<Answer>;
  /** Whether to retry a failed request; `failures` is 0 after the first failure. By default there is one retry. */
  readonly retry?: (failures: number, error: unknown) => boolean;
  /** `always` refetches even if the answer is not stale yet. */
  readonly refetchOnWindowFocus?: boolean | 'always';
  /** Shows the old key's answer while a new key's is loading; a function limits this to some old keys. */
  readonly keepPrevious?: boolean | ((old: QueryKey) => boolean);
  readonly view?: View<Answer>;
  /** Requests the first answer before a newly opened screen is painted. All other requests wait for the paint. */
  readonly isUrgent?: boolean;
};

const ANYBODY = constant(true);
const NOBODY_YET = constant(false);

const once = (failures: number) => failures < 1;

/** Rejects if the user changes before the answer comes, so that it never enters the cache of the next one. */
async function fetchForUser<Answer>(fetch: (token: string) => Promise<Answer>): Promise<Answer> {
  const isStillThere = rememberUser();
  const { accessToken } = authStore.getState();
  if (accessToken === null) throw new Error('Nobody is signed in');
  const answer = await fetch(accessToken);
  if (!isStillThere()) throw new Error('The user who asked has signed out');
  return answer;
}

function ask<Answer>(source: Source<Answer>): Promise<Answer> {
  if (source.fetch === null) return Promise.reject(new Error('There is nothing to ask for yet'));
  return source.gate === 'none' ? source.fetch() : fetchForUser(source.fetch);
}

/** `keepPreviousData` for some keys only. */
const keepFrom =
  (isKept: (old: QueryKey) => boolean) =>
  <Kept>(answer: Kept | undefined, old?: { readonly queryKey: QueryKey }): Kept | undefined =>
    old && isKept(old.queryKey) ? answer : undefined;

/**
 * A read of the service as a record. It serves `useServiceQuery(record)` in components and
 * `queryClient.fetchQuery(record)` elsewhere; `record.queryKey` finds its answer in the cache, typed.
 */
export function defineQuery<Answer extends Something>(definition: Definition<Answer>) {
  const { key, gate = isSignedIn, staleTime = 0, poll, refetchOnWindowFocus = false, keepPrevious } = definition;
  const { keepMs, retry = once, isUrgent = false } = definition;
  const kept = typeof keepPrevious === 'function' ? keepFrom(keepPrevious) : keepPreviousData;
  const openGate = gate === 'none' ? ANYBODY : gate;
  const queryKey: QueryKey = key.map((part) => part ?? null);
  return {
    ...queryOptions({
      queryKey,
      async queryFn({ signal, client }) {
        const painted = whenPainted();
        if (painted && !(isUrgent && client.getQueryData(queryKey) === undefined)) await painted;
        return abortableRead(signal, () => ask(definition));
      },
      staleTime,
      refetchOnWindowFocus,
      placeholderData: keepPrevious ? kept : undefined,
      retry: (failures: number, error: unknown) => !isFailing(queryKey) && retry(failures, error),
      ...(keepMs !== undefined && { gcTime: keepMs }),
    }),
    gate: definition.fetch === null ? NOBODY_YET : openGate,
    poll,
    view: definition.view,
  };
}

export type ServiceQuery<Answer extends Something> = ReturnType<typeof defineQuery<Answer>>;
