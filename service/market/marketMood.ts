/*
 * Condenses the prices of the listed pairs into one sentiment record; only the number of important
 * news items comes from the caller. BTC's changes drive the fear and greed index and the trend,
 * and serve as the yardstick for the other coins. Sums over the pairs give the market's size and
 * the shares of BTC and ETH.
 */
import { DAY } from '#base/durations';
import type { MarketSentiment } from '#records/market';
import type { UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { Prices } from '#service/prices/createPrices';
import { PAIRS, pairNamed } from '#service/prices/pairs';
import { changeOver, marketCap } from './coinFigures';

const BTC = pairNamed('BTCUSDT');
const ETH = pairNamed('ETHUSDT');

const limited = (value: number) => Math.round(Math.min(Math.max(value, 0), 100));
const oneDecimal = (value: number) => Math.round(value * 10) / 10;
const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);

/** Fear and greed index from 0 to 100, calculated from BTC's change over the last week and month. */
const fearAndGreed = (prices: Prices, time: UnixSeconds): number =>
  limited(50 + 2 * changeOver(prices, BTC, 7 * DAY, time) + changeOver(prices, BTC, 30 * DAY, time));

/**
 * A week of +3% and a month of +4% give 50 + 6 + 4 = 60, which is "Greed". The limits 25, 45, 55
 * and 75 themselves belong to the milder label.
 */
function labelOf(index: number): string {
  if (index < 25) return 'Extreme Fear';
  if (index < 45) return 'Fear';
  if (index <= 55) return 'Neutral';
  return index <= 75 ? 'Greed' : 'Extreme Greed';
}

/**
 * A change of exactly 2% either way already counts as a trend.
 */
function trend(change: number): string {
  if (Math.abs(change) < 2) return 'flat';
  return change > 0 ? 'bullish' : 'bearish';
}

/** Market sentiment, calculated from the prices. */
export function marketMood(prices: Prices, importantNews: number): MarketSentiment {
  const now = prices.now();
  const index = fearAndGreed(prices, now);
  const caps = sum(PAIRS.map((pair) => marketCap(prices, pair)));
  const capsBefore = sum(PAIRS.map((pair) => marketCap(prices, pair, now - DAY)));
  const btcWeek = changeOver(prices, BTC, 7 * DAY);
  // BTC doesn't beat its own change, so the altcoin index divides by one pair less: 12 of 48
  // others give 25.
  const better = PAIRS.filter((pair) => changeOver(prices, pair, 7 * DAY) > btcWeek);
  // The market cap is in trillions with two decimals, so 3.456e12 becomes 3.46, while the volume
  // is in billions with one. The sparkline starts with today and goes back a day at a time.
  return {
    fear_greed: index,
    fear_greed_label: labelOf(index),
    fear_greed_sparkline: Array.from({ length: 7 }, (_, day) => fearAndGreed(prices, now - day * DAY)),
    data_source: 'live',
    as_of: isoTime(now),
    market_cap_24h: Math.round(caps / 1e10) / 100,
    market_cap_pct: oneDecimal((caps / capsBefore - 1) * 100),
    btc_dominance: oneDecimal((marketCap(prices, BTC) / caps) * 100),
    eth_dominance: oneDecimal((marketCap(prices, ETH) / caps) * 100),
    altcoin_index: limited((better.length / (PAIRS.length - 1)) * 100),
    news_high_impact: importantNews,
    trend_7d: trend(btcWeek),
    total_volume_24h: oneDecimal(sum(PAIRS.map((pair) => prices.ticker(pair).turnover_24h)) / 1e9),
    active_cryptos: PAIRS.length,
  };
}
