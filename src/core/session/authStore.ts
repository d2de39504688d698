import { createStore } from '#base/createStore';
import { at } from '#base/jsonText';
import { userIs } from '#base/onUserChange';
import type { SessionUser } from '#records/auth';
import { lastSignOut } from './signOuts';

interface AuthState {
  readonly accessToken: string | null;
  readonly user: SessionUser | null;
  /** Whose session ended here without their doing. The tab stays theirs until somebody signs in or out by hand. */
  readonly endedFor: string | null;
  /** The user's last sign-out when this session began; a renewed token begins no new one. */
  readonly signOut: string | null;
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
    pick: ({ accessToken, user, endedFor, signOut }) => ({ accessToken, user, endedFor, signOut }),
    check: ({ accessToken, user, endedFor = null }) =>
      (accessToken === null ? user === null : isText(accessToken) && isText(at(user, 'id'))) &&
      (endedFor === null || isText(endedFor)),
  },
  (set, get) => ({
    accessToken: null,
    user: null,
    endedFor: null,
    signOut: null,
    setSession(accessToken, user) {
      const before = get();
      const signOut = before.user?.id === user.id ? before.signOut : lastSignOut(user.id);
      // First, so that nobody who hears of the new session still finds the other user's things.
      userIs(user.id);
      set({ accessToken, user, endedFor: null, signOut });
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

/** Whether the user has signed out elsewhere in this browser since the session began. */
export function isSessionOver(): boolean {
  const { user, signOut } = authStore.getState();
  const last = user && lastSignOut(user.id);
  return last !== null && last !== signOut;
}

if (isSessionOver()) authStore.getState().clear();
userIs(authStore.getState().user?.id ?? null);

/** The only user whose session may come into this tab without a word; null while it is nobody's. */
export function tabOwner(): string | null {
  const { user, endedFor } = authStore.getState();
  return user?.id ?? endedFor;
}
