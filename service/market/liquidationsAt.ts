import { toMs, type UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import { randomFrom, seedOf } from '#service/prices/random';

/** A stranger's position that the exchange closed. "buy" was a long one. */
export interface Liquidation {
  readonly side: 'buy' | 'sell';
  readonly price: number;
  readonly qty: number;
  readonly ts: number;
}

const MINUTES_A_DAY = 24 * 60;
/** The busiest pairs turn over so many millions a day. */
const BUSIEST = 10_000;
const MOST_A_SECOND = 4;
const LARGEST = 2e6;

/** Who was liquidated in a second: the more, the further the price has gone within a minute, and on the losing side. */
export function liquidationsAt(prices: Prices, pair: Pair, second: UnixSeconds): Liquidation[] {
  const random = randomFrom(seedOf(`liquidations ${pair.exchange} ${pair.symbol}`), second);
  const { open, close } = prices.between(pair, second - 59, second);
  /** How far it has gone, measured by a common minute. */
  const move = (close / open - 1) / (pair.dailyMove / Math.sqrt(MINUTES_A_DAY));
  const traffic = pair.dailyMillions / BUSIEST;
  const expected = 0.015 * traffic ** 0.6 * (0.3 + move ** 2);
  const count = Math.floor(Math.min(expected, MOST_A_SECOND) + random());
  const longShare = 0.5 - 0.45 * Math.max(-1, Math.min(move, 1));
  return Array.from({ length: count }, () => {
    const side = random() < longShare ? 'buy' : 'sell';
    // Most are small, and a few are larger than all the others together.
    const value = Math.min((100 + 2000 * Math.sqrt(traffic)) / (1 - random()) ** 0.8, LARGEST);
    const steps = Math.max(Math.round((value / close) * 10 ** pair.quantityDecimals), 1);
    return { side, price: close, qty: steps / 10 ** pair.quantityDecimals, ts: Number(toMs(second)) };
  });
}
