import { randomUUID } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import { HOUR_MS } from '#base/durations';
import type { SessionItem } from '#records/auth';
import { toSeconds, type UnixMs } from '#records/units';
import { type Caller, refuse } from '#service/http';

/** A browser or phone where a user has signed in. */
interface Session {
  readonly id: string;
  readonly user: string;
  readonly userAgent: string | null;
  readonly address: string | null;
  /** Time of the last sign-in there. */
  readonly provedAt: UnixMs;
  readonly seenAt: UnixMs;
  /** Ids of the tabs, with the expiry of their latest token. The cookie counts as a tab. */
  readonly tabs: ReadonlyMap<string, UnixMs>;
}

export type Sessions = ReturnType<typeof createSessions>;

/** Age up to which a sign-in allows actions that could cost users their money or account. */
const FRESH_SECONDS = 12 * 60 * 60;

export function createSessions(now: () => UnixMs) {
  const sessions = new Map<string, Session>();
  /** Ids of sessions and tabs whose tokens are no longer valid. */
  const ended = new Set<string>();
  let endListener = (): void => {};

  const counts = ({ session, tab }: Caller): boolean => !ended.has(session) && !ended.has(tab);

  const isOpen = ({ tabs }: Session): boolean => [...tabs.values()].some((end) => end > now());

  const of = (user: string): Session[] => [...sessions.values()].filter((each) => each.user === user && isOpen(each));

  function end(ids: readonly string[]): void {
    for (const id of ids) {
      ended.add(id);
      sessions.delete(id);
    }
    endListener();
  }

  function change(id: string, changes: Partial<Session>): void {
    const session = sessions.get(id);
    if (session) sessions.set(id, { ...session, ...changes });
  }

  function closeTabs(session: string, closing: readonly string[]): void {
    const tabs = new Map(sessions.get(session)?.tabs);
    for (const tab of closing) tabs.delete(tab);
    change(session, { tabs });
    end(closing);
  }

  /** Notes where a call came from. Sessions from before a restart of the service are restored by it. */
  function see({ id: user, session: id, tab }: Caller, { headers, socket }: IncomingMessage): void {
    const { provedAt, tabs } = sessions.get(id) ?? { provedAt: now(), tabs: new Map([[tab, now() + HOUR_MS]]) };
    const userAgent = headers['user-agent'] ?? null;
    const address = socket.remoteAddress?.replace(/^::ffff:/, '') ?? null;
    sessions.set(id, { id, user, userAgent, address, provedAt, seenAt: now(), tabs });
  }

  return {
    /** Starts a session. `known` is the owner of the browser's cookie: the same user keeps their session. */
    begin(user: string, request: IncomingMessage, known: Caller | null): Caller {
      const session = known?.id === user ? known.session : randomUUID();
      const caller = { id: user, session, tab: randomUUID() };
      see(caller, request);
      change(session, { provedAt: now() });
      return caller;
    },
    openTab: (caller: Caller): Caller => ({ ...caller, tab: randomUUID() }),
    /** Keeps a tab open until its latest token expires. */
    keepTab({ session, tab }: Caller, until: UnixMs): void {
      change(session, { tabs: new Map([...(sessions.get(session)?.tabs ?? []), [tab, until]]) });
    },
    see,
    counts,

    closeTab({ session, tab }: Caller): void {
      closeTabs(session, [tab]);
    },
    /** Ends one of the user's sessions. False if they have none with this id. */
    end(user: string, id: string): boolean {
      const isTheirs = of(user).some((each) => each.id === id);
      if (isTheirs) end([id]);
      return isTheirs;
    },
    /** Ends all sessions of a user and returns their number. */
    endAll(user: string): number {
      const ids = of(user).map(({ id }) => id);
      end(ids);
      return ids.length;
    },
    /** Ends all sessions and tabs of a user except the calling tab. */
    endOthers({ id: user, session, tab }: Caller): void {
      end(of(user).flatMap(({ id }) => (id === session ? [] : [id])));
      const tabs = [...(sessions.get(session)?.tabs.keys() ?? [])];
      closeTabs(
        session,
        tabs.filter((each) => each !== tab),
      );
    },
    /** Sets the listener for ended sessions and tabs. */
    onEnd(listener: () => void): void {
      endListener = listener;
    },

    list: ({ id, session }: Caller): SessionItem[] =>
      of(id)
        .map((each) => ({
          id: each.id,
          is_current: each.id === session,
          device_label: null,
          user_agent: each.userAgent,
          ip_address: each.address,
          last_seen_at: new Date(each.seenAt).toISOString(),
        }))
        .sort((a, b) => b.last_seen_at.localeCompare(a.last_seen_at)),

    /** Refuses a sensitive action if the last sign-in was too long ago. */
    requireFresh({ session }: Caller): void {
      const age = toSeconds(now()) - toSeconds(sessions.get(session)?.provedAt ?? 0);
      if (age <= FRESH_SECONDS) return;
      throw refuse(
        403,
        'REAUTH_REQUIRED',
        { id: 'Masuk lagi untuk melanjutkan.', en: 'Sign in again to continue.' },
        {
          auth_age_sec: age,
          reauth_window_sec: FRESH_SECONDS,
          amr_required: ['pwd', 'google'],
        },
      );
    },

    reset(): void {
      sessions.clear();
      ended.clear();
    },
  };
}
