/** A change that waits to be saved by itself. */
interface Waiting {
  readonly timer: ReturnType<typeof setTimeout>;
  readonly end: () => Promise<unknown> | undefined;
}

/** Waiting changes by user and form. In a file of its own, so that the sign-in page doesn't load the forms. */
export const waiting = new Map<string, Waiting>();

/** Saves all waiting changes at once, because the user leaves. Resolves when the service has answered. */
export async function saveWaiting(): Promise<void> {
  // Some fields report what was typed only when they lose the focus.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  await Promise.all([...waiting.values()].map(({ end }) => end()));
}
