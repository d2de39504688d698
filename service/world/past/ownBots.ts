import { buildDcaLadder } from '#engines/bots/buildDcaLadder';
import { ladderMaxDdStop } from '#engines/bots/ladderMaxDdStop';
import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import { type Percent, toDecimalText, type UnixSeconds } from '#records/units';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import type { Prices } from '#service/prices/createPrices';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { barStart, DAY, HOUR } from '#service/prices/timeframes';
import { attempt } from '#service/world/attempt';
import type { DcaSettings, GridSettings } from '#service/world/bots/Bot';
import { readDca } from '#service/world/bots/readDca';
import { readGrid } from '#service/world/bots/readGrid';
import type { Account } from '#service/world/exchange/createAccount';
import type { Step } from './Step';

/** How long the trader's bots have been there at least. */
const LEAST_AGE = 21 * DAY;

/**
 * When the trader began with bots: on the first of a month, some weeks ago. More than that would make each start of the
 * service longer.
 */
export const startOfBots = (now: UnixSeconds): UnixSeconds => barStart('M', now - LEAST_AGE);

type Deploy = (account: Account) => GridSettings | DcaSettings | null;

/** Begins with a bot, or looks again a day later when there is none to begin with. */
const starting = (at: UnixSeconds, deploy: Deploy): Step => ({
  at,
  isBot: false,
  act(account) {
    const settings = deploy(account);
    if (!settings) return [starting(at + DAY, deploy)];
    attempt(() => account.bots.start(account.bots.add(settings).id));
    return [];
  },
});

/** A grid around the price. */
function gridOn(symbol: string, exchange: string, terms: Pick<GridDeployRequest, 'direction' | 'leverage'>): Deploy {
  return (account) => {
    const pair = pairNamed(symbol, exchange);
    const [price, width] = [account.priceOf(pair).toNumber(), 4 * pair.dailyMove];
    const level = (share: number) => toDecimalText(price * share, pair.priceDecimals);
    const sent = {
      ...USUAL_GRID,
      pair: symbol,
      exchange,
      range_low: level(1 - width),
      range_high: level(1 + width),
      grid_count: 14,
      capital: '400',
      breaker: { ...USUAL_GRID.breaker, capital_lock: '400' },
      ...terms,
    } as const;
    return readGrid(sent, account.walletFor(exchange, 'GRID'));
  };
}

/** Averages down, takes its profit and begins anew. */
export const CYCLING: DcaDeployRequest = {
  ...USUAL_DCA,
  preset: 'balanced',
  pair: 'HYPEUSDT',
  amount_per_buy: '25',
  so_count: 5,
  so_size_usd: '25',
  price_deviation_pct: '2.5',
  step_scale: '1.2',
  volume_scale: '1.3',
  take_profit_pct: '2.5',
  exit_value: '2.5',
  leverage: 2,
  breaker: { ...USUAL_DCA.breaker, capital_lock: '300' },
};

/** Averages down and holds on, with nothing but its brake to end that: nobody liquidates what was not borrowed. */
const HOLDING: DcaDeployRequest = {
  ...USUAL_DCA,
  exchange: 'binance',
  amount_per_buy: '40',
  so_size_usd: '40',
  price_deviation_pct: '3',
  exit_mode: 'hold',
  exit_value: null,
  take_profit_pct: null,
};

/** The drawdown that such a deal reaches some days after it has begun; null where the price does not fall so far. */
function drawdownAhead(foresight: Prices, pair: Pair, now: UnixSeconds): Percent | null {
  const price = foresight.priceOf(pair, now);
  const ladder = buildDcaLadder({ count: 3, dev: 3, base: 40 });
  const lowest = (days: number) => foresight.between(pair, now, now + days * DAY).low / price;
  const [soon, later] = [lowest(3), lowest(18)];
  for (let percent = 5; percent <= 40; percent++) {
    const stop = ladderMaxDdStop(ladder, 1, percent)?.stopFrac ?? 0;
    if (stop < soon * 0.99 && stop > later * 1.01) return percent;
  }
  return null;
}

/** The first of these pairs on which the market will trip the brake. */
function failingOn(symbols: readonly string[], foresight: Prices): Deploy {
  return (account) => {
    for (const symbol of symbols) {
      const limit = drawdownAhead(foresight, pairNamed(symbol, HOLDING.exchange), account.now());
      if (limit === null) continue;
      const breaker = { ...HOLDING.breaker, max_dd_pct: toDecimalText(Number(limit)), max_dd_action: 'pause' };
      return readDca({ ...HOLDING, pair: symbol, breaker }, account.walletFor(HOLDING.exchange, 'DCA'));
    }
    return null;
  };
}

const FALLING = ['WLD', 'OP', 'ZEC', 'TIA', 'ENA', 'TAO', 'RENDER', 'FET', 'JUP', 'ICP', 'WIF', 'ONDO'];

/** The bots that the trader has begun with, on pairs that neither they nor the scanner trade. */
export const firstBots = (since: UnixSeconds, foresight: Prices): readonly Step[] => [
  starting(since + 9 * HOUR + 3117, gridOn('ETCUSDT', 'bybit', { direction: 'long', leverage: 2 })),
  starting(since + 10 * HOUR + 208, gridOn('XLMUSDT', 'binance', { direction: 'neutral', leverage: null })),
  starting(since + DAY + 1011, ({ walletFor }) => readDca(CYCLING, walletFor(CYCLING.exchange, 'DCA'))),
  starting(
    since + DAY + 1902,
    failingOn(
      FALLING.map((base) => `${base}USDT`),
      foresight,
    ),
  ),
];
