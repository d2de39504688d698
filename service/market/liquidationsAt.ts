import { toMs, type UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import { randomFrom, seedOf } from '#service/prices/random';

/** Liquidation of another trader's position. `side` is "buy" for a long one. */
export interface Liquidation {
  readonly side: 'buy' | 'sell';
  readonly price: number;
  readonly qty: number;
  readonly ts: number;
}

const MINUTES_A_DAY = 24 * 60;
/** Daily volume of the busiest pairs, in millions of dollars. */
const BUSIEST = 10_000;
const MOST_A_SECOND = 4;
const LARGEST = 2e6;

/** Liquidations within one second. A large move over the last minute brings more of them, mostly on the losing side. */
export function liquidationsAt(prices: Prices, pair: Pair, second: UnixSeconds): Liquidation[] {
  const random = randomFrom(seedOf(`liquidations ${pair.exchange} ${pair.symbol}`), second);
  const { open, close } = prices.between(pair, second - 59, second);
  /** Move of the last minute, in units of a usual one. */
  const move = (close / open - 1) / (pair.dailyMove / Math.sqrt(MINUTES_A_DAY));
  const traffic = pair.dailyMillions / BUSIEST;
  const expected = 0.015 * traffic ** 0.6 * (0.3 + move ** 2);
  const count = Math.floor(Math.min(expected, MOST_A_SECOND) + random());
  const longShare = 0.5 - 0.45 * Math.max(-1, Math.min(move, 1));
  return Array.from({ length: count }, () => {
    const side = random() < longShare ? 'buy' : 'sell';
    // Most are small, and a few are very large.
    const value = Math.min((100 + 2000 * Math.sqrt(traffic)) / (1 - random()) ** 0.8, LARGEST);
    const steps = Math.max(Math.round((value / close) * 10 ** pair.quantityDecimals), 1);
    return { side, price: close, qty: steps / 10 ** pair.quantityDecimals, ts: Number(toMs(second)) };
  });
}
