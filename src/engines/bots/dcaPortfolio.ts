/*
 * Adds a new bot's capital lock to the amount already committed and checks the sum against the
 * allowed fraction of the account's equity. Without a positive equity and a cap above 0 there is
 * nothing to compare, so the bot is not blocked.
 */
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { PortfolioCheck } from '#records/bots';
import type { Fraction } from '#records/units';

/** How much of the account's equity DCA bots would bind with this one. */
export interface DcaPortfolio {
  readonly equity: number | null;
  readonly committed: number;
  readonly spent: number;
  readonly capLock: number;
  readonly total: number;
  /** Null without a limit. */
  readonly capFraction: Fraction | null;
  readonly mostUsd: number | null;
  readonly isBlocked: boolean;
}

export function dcaPortfolio(check: PortfolioCheck | null | undefined, capLock: number): DcaPortfolio {
  const equity = check?.supported ? numberOrNull(check.equity_usd) : null;
  const committed = numberOrNull(check?.committed_active_usd) ?? 0;
  const cap = numberOrNull(check?.cap_fraction) ?? 0;
  const total = committed + capLock;
  // With an equity of 1000, 400 committed, a lock of 200 and a cap of 0.5, the share is 0.6 and
  // blocks; exactly 0.5 still passes.
  return {
    equity,
    committed,
    spent: numberOrNull(check?.spent_active_usd) ?? 0,
    capLock,
    total,
    capFraction: cap > 0 ? cap : null,
    mostUsd: numberOrNull(check?.max_allowed_usd),
    isBlocked: cap > 0 && isPositive(equity) && total / equity > cap,
  };
}
