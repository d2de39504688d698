let latest: Promise<unknown> = Promise.resolve();

/** Notes a renewal that no refusal has caused, and returns it unchanged. */
export function renewingItself<Outcome>(renewal: Promise<Outcome>): Promise<Outcome> {
  latest = renewal;
  return renewal;
}

/** Resolves when the running renewal ends, or at once if there is none. */
export const ownRenewal = () => latest;
