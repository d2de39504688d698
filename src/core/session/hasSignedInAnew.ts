import { reauthDialogStore } from '#core/stores/reauthDialogStore';

/**
 * Resolves when the dialog for a fresh sign-in closes, with whether the user has signed in. False if it is not open.
 */
export function hasSignedInAnew(): Promise<boolean> {
  if (!reauthDialogStore.getState().open) return Promise.resolve(false);
  return new Promise((resolve) => {
    const stop = reauthDialogStore.subscribe(({ open, hasSucceeded }) => {
      if (open) return;
      stop();
      resolve(hasSucceeded);
    });
  });
}
