import { authStore } from './authStore';

/** Remembers who is signed in; the answered function tells whether it is still the same user. */
export function rememberUser(): () => boolean {
  const userId = () => authStore.getState().user?.id;
  const before = userId();
  return () => userId() === before;
}
