import { reauthDialogStore } from '#core/stores/reauthDialogStore';

/** Answers once the dialog that asks for a fresh sign-in has gone: whether the user has signed in. */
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
