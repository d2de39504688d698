import type { UnixSeconds } from '#records/units';
import type { Account } from '#service/world/exchange/createAccount';

/** A decision that somebody takes at its time, on whichever account goes on from there. */
export interface Step {
  readonly at: UnixSeconds;
  readonly isBot: boolean;
  /** Takes it, and tells which decisions come after it. */
  act(account: Account): readonly Step[];
}

/** Lives up to a moment, decision by decision, and answers what lies ahead then. `follow` hears how far it has come. */
export function liveUntil(
  account: Account,
  steps: readonly Step[],
  to: UnixSeconds,
  follow: (at: UnixSeconds) => void = () => {},
): readonly Step[] {
  let ahead = steps;
  for (;;) {
    let next: Step | undefined;
    for (const each of ahead) if (each.at <= to && (!next || each.at < next.at)) next = each;
    if (!next) break;
    account.advance(next.at);
    follow(next.at);
    const done = next;
    ahead = [...ahead.filter((each) => each !== done), ...done.act(account)];
  }
  account.advance(to);
  follow(to);
  return ahead;
}
