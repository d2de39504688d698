/** A change that waits to be saved by itself. */
interface Waiting {
  readonly timer: ReturnType<typeof setTimeout>;
  readonly end: () => Promise<unknown> | undefined;
}

/** By user and form. Apart from the forms, which the sign-in page need not load. */
export const waiting = new Map<string, Waiting>();

/** For a user who leaves: saves at once what waits. Resolves when the service has answered. */
export async function saveWaiting(): Promise<void> {
  // Some fields report what was typed only when they lose the focus.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  await Promise.all([...waiting.values()].map(({ end }) => end()));
}
