import { createStore } from '#base/createStore';
import { at } from '#base/jsonText';
import { userIs } from '#base/onUserChange';
import type { SessionUser } from '#records/auth';

interface AuthState {
  readonly accessToken: string | null;
  readonly user: SessionUser | null;
  /** Whose session ended here without their doing. The tab stays theirs until somebody signs in or out by hand. */
  readonly endedFor: string | null;
  setSession(token: string, user: SessionUser): void;
  /** Somebody signs in by hand: whoever was to be signed in without a word comes too late. */
  callOffRestore(): void;
  /** By hand: after this the tab is nobody's. */
  clear(): void;
  /** The session is dead. */
  end(): void;
}

const isText = (value: unknown) => typeof value === 'string' && value !== '';

/** The signed-in session. It is kept per tab, so that a tab whose cookie could not be set survives a reload. */
export const authStore = createStore<AuthState>(
  {
    name: 'cv.auth',
    keep: 'session',
    pick: ({ accessToken, user, endedFor }) => ({ accessToken, user, endedFor }),
    check: ({ accessToken, user, endedFor = null }) =>
      (accessToken === null ? user === null : isText(accessToken) && isText(at(user, 'id'))) &&
      (endedFor === null || isText(endedFor)),
  },
  (set, get) => ({
    accessToken: null,
    user: null,
    endedFor: null,
    setSession(accessToken, user) {
      // First, so that nobody who hears of the new session still finds the other user's things.
      userIs(user.id);
      set({ accessToken, user, endedFor: null });
    },
    // It is another state, though nothing in it differs.
    callOffRestore: () => set({}),
    clear() {
      userIs(null);
      set({ accessToken: null, user: null, endedFor: null });
    },
    end() {
      const { user, endedFor } = get();
      userIs(null);
      set({ accessToken: null, user: null, endedFor: user?.id ?? endedFor });
    },
  }),
);

userIs(authStore.getState().user?.id ?? null);

/** The only user whose session may come into this tab without a word; null while it is nobody's. */
export function tabOwner(): string | null {
  const { user, endedFor } = authStore.getState();
  return user?.id ?? endedFor;
}
