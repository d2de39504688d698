import { keepPreviousData, type QueryKey, queryOptions } from '@tanstack/react-query';
import { whenPainted } from '#base/paintFirst';
import { abortableRead } from '#core/http/abortableRead';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import { isSignedIn } from './isSignedIn';
import { constant, type LiveValue } from './liveValue';
import { isFailing } from './pace';

/** Milliseconds between two requests while somebody looks: fixed, changing by itself, or told by the answer. */
export type Poll<Answer> = number | LiveValue<number> | ((answer: Answer | undefined) => number | false);

/** How screens see an answer that more than the service decides on. The cache keeps it as it came. */
export interface View<Answer> {
  readonly of: (answer: Answer) => Answer;
  /** Another number whenever the same answer may look different. */
  readonly changes: LiveValue<number>;
}

/** The cache holds no undefined: what may answer nothing is fetched as `(await getNewsActiveWindow()) ?? null`. */
export type Something = NonNullable<unknown> | null;

/** Without a `fetch` nothing can be asked yet: `fetch: id ? (token) => getZoneDetail(token, id) : null`. */
type Source<Answer> =
  | {
      readonly fetch: ((token: string) => Promise<Answer>) | null;
      /** The query runs only while this is true; by default while somebody is signed in. */
      readonly gate?: LiveValue<boolean>;
    }
  | {
      readonly fetch: (() => Promise<Answer>) | null;
      /** Answered to anybody. */
      readonly gate: 'none';
    };

type Definition<Answer> = Source<Answer> & {
  /** Begins with the word that invalidations go by. A missing part is the same as null. */
  readonly key: readonly [root: string, ...parts: readonly unknown[]];
  /** For so many milliseconds the answer serves newcomers as it is; `static` keeps it from ever being asked for anew. */
  readonly staleTime?: number | 'static';
  /** How long an answer is kept that nobody looks at any more; by default a day. */
  readonly keepMs?: number;
  readonly poll?: Poll<Answer>;
  /** Whether to ask again after so many failures; by default once. */
  readonly retry?: (failures: number, error: unknown) => boolean;
  /** `always` asks also while the answer is not stale yet. */
  readonly refetchOnWindowFocus?: boolean | 'always';
  /** While a new key's answer is on its way, the old key's stays; or only that of some keys. */
  readonly keepPrevious?: boolean | ((old: QueryKey) => boolean);
  readonly view?: View<Answer>;
  /** The first answer is asked for before a screen that is being opened is painted. All else waits for that. */
  readonly isUrgent?: boolean;
};

const ANYBODY = constant(true);
const NOBODY_YET = constant(false);

const once = (failures: number) => failures < 1;

/** An answer belongs to the user who asked, and never enters the cache of the one who has come after them. */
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
