import { reauthDialogStore } from '#core/stores/reauthDialogStore';

/**
 * Resolves when the dialog for a fresh sign-in closes, with whether the user has signed in. False if it is not open.
 * The dialog says that the caller will go on by itself.
 */
export function hasSignedInAnew(): Promise<boolean> {
  if (!reauthDialogStore.getState().open) return Promise.resolve(false);
  reauthDialogStore.setState({ isAwaited: true });
  return new Promise((resolve) => {
    const stop = reauthDialogStore.subscribe(({ open, hasSucceeded }) => {
      if (open) return;
      stop();
      resolve(hasSucceeded);
    });
  });
}
