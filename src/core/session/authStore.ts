import { createStore } from '#base/createStore';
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
    setSession: (accessToken, user) => set({ accessToken, user }),
    clear: () => set({ accessToken: null, user: null }),
  }),
);
