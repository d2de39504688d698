import { numberOrNull } from '#base/numberOrNull';
import type { PortfolioCheck } from '#records/bots';
import type { Fraction } from '#records/units';

/** What all grids of an exchange would have, with a new one. */
export interface GridPortfolio {
  /** Null while nobody knows. */
  readonly equity: number | null;
  readonly active: number;
  readonly total: number;
  /** The most of the equity that grids may have together; null without a limit. */
  readonly cap: Fraction | null;
  readonly mostAllowed: number | null;
  readonly isBlocked: boolean;
}

export function gridPortfolio(check: PortfolioCheck | null | undefined, capital: number): GridPortfolio {
  const equity = check?.supported ? numberOrNull(check.equity_usd) : null;
  const active = numberOrNull(check?.allocated_active_usd) ?? 0;
  const cap = numberOrNull(check?.cap_fraction) ?? 0;
  const total = active + capital;
  return {
    equity,
    active,
    total,
    cap: cap > 0 ? cap : null,
    mostAllowed: numberOrNull(check?.max_allowed_usd),
    isBlocked: cap > 0 && equity !== null && equity > 0 && total / equity > cap,
  };
}
