import type { UnixSeconds } from '#records/units';
import type { Account } from '#service/world/exchange/createAccount';
import { foresightFrom } from './foresight';
import { liveUntil, type Step } from './Step';

/** The bots of an invented past, which go on with the account as it is now. Its owner's decisions are their own. */
export function createScanner(account: Account, steps: readonly Step[], isOn: () => boolean) {
  let ahead: readonly Step[] = steps.filter(({ isBot }) => isBot);
  return {
    advance(to: UnixSeconds): void {
      if (!isOn()) return;
      foresightFrom(to);
      ahead = liveUntil(account, ahead, to);
    },
  };
}
