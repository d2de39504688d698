/*
 * Derives the signed-in state from whether `authStore` holds an access token.
 */
import { authStore } from '#core/session/authStore';
import type { LiveValue } from './liveValue';

export const isSignedIn: LiveValue<boolean> = {
  read: () => authStore.getState().accessToken !== null,
  subscribe: authStore.subscribe,
};
