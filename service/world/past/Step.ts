import type { Fraction, UnixSeconds } from '#records/units';
import type { Account } from '#service/world/exchange/createAccount';

/** A decision in a ready-made past. It is carried out on the account that is passed to it. */
export interface Step {
  readonly at: UnixSeconds;
  readonly isBot: boolean;
  /**
   * Carries out the decision, and returns those that follow from it. `risk` is the loss at the stop that the user has
   * chosen, as a fraction of the balance.
   */
  act(account: Account, risk?: Fraction): readonly Step[];
}

interface Life {
  /** Called with the time just before each decision, and with the last moment at the end. */
  readonly follow?: (at: UnixSeconds) => void;
  readonly risk?: Fraction;
}

/** Carries out all decisions until `to` in chronological order, and returns those that are still ahead. */
export function liveUntil(
  account: Account,
  steps: readonly Step[],
  to: UnixSeconds,
  { follow = () => {}, risk }: Life = {},
): readonly Step[] {
  let ahead = steps;
  for (;;) {
    let next: Step | undefined;
    for (const each of ahead) if (each.at <= to && (!next || each.at < next.at)) next = each;
    if (!next) break;
    account.advance(next.at);
    follow(next.at);
    const done = next;
    ahead = [...ahead.filter((each) => each !== done), ...done.act(account, risk)];
  }
  account.advance(to);
  follow(to);
  return ahead;
}
