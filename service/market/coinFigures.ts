import { DAY, HOUR } from '#base/durations';
import type { CoinHeatmapData, HeatmapCoin } from '#records/market';
import type { Percent } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { Prices } from '#service/prices/createPrices';
import { PAIRS, type Pair } from '#service/prices/pairs';

/**
 * Change of a price over the last `seconds`. The start is rounded down to five minutes, or to the hour for more than a
 * day, because prices at round times are calculated faster.
 */
export function changeOver(prices: Prices, pair: Pair, seconds: number, until = prices.now()): Percent {
  const step = seconds > DAY ? HOUR : HOUR / 12;
  const begin = until - seconds;
  const before = prices.priceOf(pair, begin - (begin % step) - 1);
  return Math.round((prices.priceOf(pair, until) / before - 1) * 1e4) / 100;
}

export const marketCap = (prices: Prices, pair: Pair, time = prices.now()): number =>
  pair.coins * prices.priceOf(pair, time);

/** Figures of all coins for the heatmap, largest coins first. */
export function coinFigures(prices: Prices): CoinHeatmapData {
  const bySize = PAIRS.map((pair) => ({ pair, size: marketCap(prices, pair) })).sort((a, b) => b.size - a.size);
  const coins = bySize.map(({ pair, size }, i): readonly [string, HeatmapCoin] => {
    const { last_price, price_24h_pct, turnover_24h } = prices.ticker(pair);
    const figures = {
      market_cap: Math.round(size),
      volume: turnover_24h,
      price: last_price,
      chg_1h: changeOver(prices, pair, HOUR),
      chg_24h: price_24h_pct,
      chg_7d: changeOver(prices, pair, 7 * DAY),
      chg_30d: changeOver(prices, pair, 30 * DAY),
      name: pair.name,
      rank: i + 1,
    };
    return [pair.base, figures];
  });
  return {
    coins: Object.fromEntries(coins),
    data_source: 'live',
    as_of: isoTime(prices.now()),
  };
}
