import { createStore } from '#base/createStore';
import { userIs } from '#base/onUserChange';
import type { SessionUser } from '#records/auth';

interface AuthState {
  readonly accessToken: string | null;
  readonly user: SessionUser | null;
  setSession(token: string, user: SessionUser): void;
  clear(): void;
}

/** The signed-in session. It is kept per tab, so that a tab whose cookie could not be set survives a reload. */
export const authStore = createStore<AuthState>(
  { name: 'cv.auth', keep: 'session', pick: ({ accessToken, user }) => ({ accessToken, user }) },
  (set) => ({
    accessToken: null,
    user: null,
    setSession(accessToken, user) {
      // First, so that nobody who hears of the new session still finds the other user's things.
      userIs(user.id);
      set({ accessToken, user });
    },
    clear() {
      userIs(null);
      set({ accessToken: null, user: null });
    },
  }),
);

userIs(authStore.getState().user?.id ?? null);
