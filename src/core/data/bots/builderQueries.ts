import { getSymbolUsage } from '#core/api/botControl';
import { checkDcaPortfolio, getDcaMinBuy } from '#core/api/dcaBots';
import { checkGridPortfolio, getGridMinSpec, suggestGridRange } from '#core/api/gridBots';
import { defineQuery } from '#core/query/defineQuery';
import type { TimeframeCode } from '#records/units';

/** Who trades a pair already: by hand, or other bots. */
export const symbolUsageQuery = (exchange: string, symbol: string) =>
  defineQuery({
    key: ['strategies', 'usage', exchange, symbol],
    fetch: symbol && exchange ? (token) => getSymbolUsage(exchange, symbol, token) : null,
    staleTime: 30_000,
  });

/** How far the bars of a timeframe usually reach, and the price that this was worked out at. */
export const usualMoveQuery = (pair: string, tf: TimeframeCode, exchange: string) =>
  defineQuery({
    key: ['bots', 'usual-move', exchange, pair, tf],
    fetch: (token) => suggestGridRange(token, { pair, tf, exchange }),
    staleTime: 60_000,
  });

/** The smallest margin that a DCA bot can buy with. */
export const dcaMinBuyQuery = (pair: string, exchange: string, leverage: number) =>
  defineQuery({
    key: ['dca-min-buy', exchange, pair, leverage],
    fetch: pair && exchange ? (token) => getDcaMinBuy(pair, exchange, token, leverage) : null,
    staleTime: 30_000,
    poll: 60_000,
    // Else the amount that follows from it would jump at each step of the leverage.
    keepPrevious: ([, oldExchange, oldPair]) => oldExchange === exchange && oldPair === pair,
  });

/** How much of an exchange's balance its DCA bots may bind. */
export const dcaPortfolioQuery = (exchange: string) =>
  defineQuery({
    key: ['strategies', 'dca', 'portfolio', exchange],
    fetch: (token) => checkDcaPortfolio(exchange, token),
    staleTime: 30_000,
    poll: 60_000,
  });

/**
 * A range for a new grid, so many times as wide as the pair usually moves; nothing is asked without a pair. As long as
 * somebody looks at it, it stays as it was first told: a grid must not move by itself under the hand that deploys it.
 */
export const gridRangeQuery = (pair: string | null, tf: TimeframeCode, exchange: string, mult: number | null) =>
  defineQuery({
    key: ['grid-range', exchange, pair, tf, mult],
    fetch: pair === null ? null : (token) => suggestGridRange(token, { pair, tf, exchange, mult: mult ?? undefined }),
    staleTime: 'static',
    keepMs: 0,
  });

/** The smallest order that an exchange takes. */
export const gridMinSpecQuery = (pair: string, exchange: string) =>
  defineQuery({
    key: ['grid-min-spec', pair, exchange],
    fetch: (token) => getGridMinSpec(pair, exchange, token),
    staleTime: 30_000,
    poll: 60_000,
  });

/** How much of an exchange's balance its grids may bind. */
export const gridPortfolioQuery = (exchange: string) =>
  defineQuery({
    key: ['strategies', 'grid', 'portfolio', exchange],
    fetch: (token) => checkGridPortfolio(exchange, token),
    staleTime: 30_000,
    poll: 60_000,
  });
