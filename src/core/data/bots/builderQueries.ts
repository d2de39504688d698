import { getSymbolUsage } from '#core/api/botControl';
import { checkDcaPortfolio, getDcaMinBuy } from '#core/api/dcaBots';
import { checkGridPortfolio, getGridMinSpec, suggestGridRange } from '#core/api/gridBots';
import { defineQuery } from '#core/query/defineQuery';
import type { TimeframeCode } from '#records/units';

/** Rivals of a new bot on its pair. Refetched on focus, because the user may close a position in another window. */
export const symbolUsageQuery = (exchange: string, symbol: string) =>
  defineQuery({
    key: ['strategies', 'usage', exchange, symbol],
    fetch: symbol && exchange ? (token) => getSymbolUsage(exchange, symbol, token) : null,
    refetchOnWindowFocus: true,
  });

/** How far candles of a timeframe usually reach, and the price at which this was computed. */
export const usualMoveQuery = (pair: string, tf: TimeframeCode, exchange: string) =>
  defineQuery({
    key: ['bots', 'usual-move', exchange, pair, tf],
    fetch: (token) => suggestGridRange(token, { pair, tf, exchange }),
    staleTime: 60_000,
  });

/** The smallest margin with which a DCA bot can buy. */
export const dcaMinBuyQuery = (pair: string, exchange: string, leverage: number) =>
  defineQuery({
    key: ['dca-min-buy', exchange, pair, leverage],
    fetch: pair && exchange ? (token) => getDcaMinBuy(pair, exchange, token, leverage) : null,
    staleTime: 30_000,
    poll: 60_000,
    // Otherwise the amount that is computed from this would jump at each step of the leverage.
    keepPrevious: ([, oldExchange, oldPair]) => oldExchange === exchange && oldPair === pair,
  });

/** How much of an exchange's balance its DCA bots may use. */
export const dcaPortfolioQuery = (exchange: string) =>
  defineQuery({
    key: ['strategies', 'dca', 'portfolio', exchange],
    fetch: (token) => checkDcaPortfolio(exchange, token),
    staleTime: 30_000,
    poll: 60_000,
  });

/**
 * Suggested range for a new grid, which reaches `mult` times the pair's ATR to each side of the price. Without a pair
 * nothing is requested. It is not refetched while it is on screen: a grid must not change by itself while the user is
 * deploying it.
 */
export const gridRangeQuery = (pair: string | null, tf: TimeframeCode, exchange: string, mult: number | null) =>
  defineQuery({
    key: ['grid-range', exchange, pair, tf, mult],
    fetch: pair === null ? null : (token) => suggestGridRange(token, { pair, tf, exchange, mult: mult ?? undefined }),
    staleTime: 'static',
    keepMs: 0,
  });

/** The smallest order that an exchange accepts. */
export const gridMinSpecQuery = (pair: string, exchange: string) =>
  defineQuery({
    key: ['grid-min-spec', pair, exchange],
    fetch: (token) => getGridMinSpec(pair, exchange, token),
    staleTime: 30_000,
    poll: 60_000,
  });

/** How much of an exchange's balance its grids may use. */
export const gridPortfolioQuery = (exchange: string) =>
  defineQuery({
    key: ['strategies', 'grid', 'portfolio', exchange],
    fetch: (token) => checkGridPortfolio(exchange, token),
    staleTime: 30_000,
    poll: 60_000,
  });
