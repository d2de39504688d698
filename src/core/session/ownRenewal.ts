let latest: Promise<unknown> = Promise.resolve();

/** Notes that the token is being renewed without a refusal, and answers the renewal as it is. */
export function renewingItself<Outcome>(renewal: Promise<Outcome>): Promise<Outcome> {
  latest = renewal;
  return renewal;
}

/** Ends with the renewal that is under way, if there is one. */
export const ownRenewal = () => latest;
