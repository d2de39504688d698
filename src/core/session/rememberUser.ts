import { authStore } from './authStore';

/** Returns a function that tells whether the same user is still signed in. */
export function rememberUser(): () => boolean {
  const userId = () => authStore.getState().user?.id;
  const before = userId();
  return () => userId() === before;
}
