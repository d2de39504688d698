import { createStore } from '#base/createStore';
import { at } from '#base/jsonText';
import { userIs } from '#base/onUserChange';
import type { SessionUser } from '#records/auth';
import { lastSignOut } from './signOuts';

interface AuthState {
  readonly accessToken: string | null;
  readonly user: SessionUser | null;
  /**
   * Id of the user whose session ended without their doing. The tab stays theirs until a user signs in or out by hand.
   */
  readonly endedFor: string | null;
  /** Name of the user's last sign-out when this session began. A renewed token begins no new session. */
  readonly signOut: string | null;
  setSession(token: string, user: SessionUser): void;
  /** For a sign-in by hand: cancels a silent one that is still running. */
  callOffRestore(): void;
  /** For a sign-out by hand: the tab then belongs to nobody. */
  clear(): void;
  /** For a session that the service no longer accepts. */
  end(): void;
}

const isText = (value: unknown) => typeof value === 'string' && value !== '';

/** The signed-in session. Each tab stores its own, so that a tab whose cookie could not be set survives a reload. */
export const authStore = createStore<AuthState>(
  {
    name: 'cv.auth',
    keep: 'session',
    kept: ['accessToken', 'user', 'endedFor', 'signOut'],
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
      // Comes first, so that listeners for the new session no longer find data of the other user.
      userIs(user.id);
      set({ accessToken, user, endedFor: null, signOut });
    },
    // Makes a new state object, by which a running restore notices the change.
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

/** The only user who may be signed in silently in this tab; null while it belongs to nobody. */
export function tabOwner(): string | null {
  const { user, endedFor } = authStore.getState();
  return user?.id ?? endedFor;
}
