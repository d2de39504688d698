import type { Fraction, UnixSeconds } from '#records/units';
import type { Account } from '#service/world/exchange/createAccount';
import { foresightFrom } from './foresight';
import { liveUntil, type Step } from './Step';

/**
 * Continues the scanner of a ready-made past on the present account, with the risk that its owner chooses. Their own
 * decisions are left out.
 */
export function createScanner(account: Account, steps: readonly Step[], isOn: () => boolean, risk: () => Fraction) {
  let ahead: readonly Step[] = steps.filter(({ isBot }) => isBot);
  return {
    advance(to: UnixSeconds): void {
      if (!isOn()) return;
      foresightFrom(to);
      ahead = liveUntil(account, ahead, to, { risk: risk() });
    },
  };
}
