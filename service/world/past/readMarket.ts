import { HOUR } from '#base/durations';
import { type Direction, signOf, type UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';

const [TREND_HOURS, RECENT_HOURS] = [120, 8];
/** Least change that counts as a trend, in usual daily moves. */
const LEAST_TREND = 0.8;

/** Latest moves of a price. `trend` is 1 for up, -1 for down and 0 for sideways. */
export interface MarketView {
  readonly trend: -1 | 0 | 1;
  readonly recent: number;
}

export function readMarket(prices: Prices, pair: Pair, at: UnixSeconds, price: number): MarketView {
  // The last price of an hour is calculated fastest.
  const hour = at - (at % HOUR) - 1;
  const since = (hours: number) => (price / prices.priceOf(pair, hour - hours * HOUR) - 1) / pair.dailyMove;
  const trend = since(TREND_HOURS);
  return { trend: Math.abs(trend) < LEAST_TREND ? 0 : trend > 0 ? 1 : -1, recent: since(RECENT_HOURS) };
}

export const TRENDS = { [-1]: 'BEARISH', 0: 'SIDEWAYS', 1: 'BULLISH' } as const;

interface Setup {
  readonly name: string;
  readonly playbook: string | null;
  /** Planned profit as a multiple of the risk. */
  readonly target: number;
}

const SETUPS = {
  pullback: { name: 'Pullback', playbook: 'pb_pullback', target: 2 },
  breakout: { name: 'Breakout', playbook: 'pb_breakout', target: 3 },
  reversal: { name: 'Reversal', playbook: 'pb_reversal', target: 1.5 },
  range: { name: 'Range', playbook: null, target: 1.5 },
} as const satisfies { readonly [Name: string]: Setup };

/** Setup of a trade in this direction, after the latest moves of the price. */
export function setupFor({ trend, recent }: MarketView, direction: Direction): Setup {
  if (trend === 0) return SETUPS.range;
  if (trend !== signOf(direction)) return SETUPS.reversal;
  return recent * trend > 0 ? SETUPS.breakout : SETUPS.pullback;
}
