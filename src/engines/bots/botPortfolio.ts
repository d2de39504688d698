import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { positiveOrNull } from '#base/positiveOrNull';
import type { PortfolioCheck } from '#records/bots';
import type { Fraction } from '#records/units';

/** Share of an exchange's equity that all bots of one kind would use together with a new one. */
export interface BotPortfolio {
  readonly kind: 'grid' | 'dca';
  /** Null while unknown. */
  readonly equity: number | null;
  readonly active: number;
  /** The part of `active` that is already spent; null for grids. */
  readonly spent: number | null;
  readonly added: number;
  readonly total: number;
  /** Largest share of the equity that they may use together; null without a limit. */
  readonly cap: Fraction | null;
  readonly mostAllowed: number | null;
  readonly isBlocked: boolean;
}

export function botPortfolio(
  kind: BotPortfolio['kind'],
  check: PortfolioCheck | null | undefined,
  added: number,
): BotPortfolio {
  const isGrid = kind === 'grid';
  const equity = check?.supported ? numberOrNull(check.equity_usd) : null;
  const active = numberOrNull(isGrid ? check?.allocated_active_usd : check?.committed_active_usd) ?? 0;
  const cap = numberOrNull(check?.cap_fraction) ?? 0;
  const total = active + added;
  return {
    kind,
    equity,
    active,
    spent: isGrid ? null : (numberOrNull(check?.spent_active_usd) ?? 0),
    added,
    total,
    cap: positiveOrNull(cap),
    mostAllowed: numberOrNull(check?.max_allowed_usd),
    isBlocked: cap > 0 && isPositive(equity) && total / equity > cap,
  };
}
