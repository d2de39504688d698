import { DAY, HOUR } from '#base/durations';
import { buildDcaLadder } from '#engines/bots/buildDcaLadder';
import { ladderMaxDdStop } from '#engines/bots/ladderMaxDdStop';
import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import { type Percent, toDecimalText, type UnixSeconds } from '#records/units';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import type { Prices } from '#service/prices/createPrices';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { barStart } from '#service/prices/timeframes';
import { attempt } from '#service/world/attempt';
import type { DcaSettings, GridSettings } from '#service/world/bots/Bot';
import { readDca } from '#service/world/bots/readDca';
import { readGrid } from '#service/world/bots/readGrid';
import type { Account } from '#service/world/exchange/createAccount';
import type { Step } from './Step';

/** Least age of the trader's bots. */
const LEAST_AGE = 21 * DAY;

/**
 * Start of the trader's bots: the first of a month, at least three weeks ago. An earlier one would make each start of
 * the service slower.
 */
export const startOfBots = (now: UnixSeconds): UnixSeconds => barStart('M', now - LEAST_AGE);

type Deploy = (account: Account) => GridSettings | DcaSettings | null;

/** Deploys and starts a bot. If there is none to deploy, this is tried again a day later. */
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

/** Settings of a grid around the current price. */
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

/** A bot that averages down, takes profit and begins a new deal. */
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

/**
 * A bot that averages down, with a take profit out of reach. Only its drawdown limit ends it, because without leverage
 * it can't be liquidated.
 */
const HOLDING: DcaDeployRequest = {
  ...USUAL_DCA,
  exchange: 'binance',
  amount_per_buy: '40',
  so_size_usd: '40',
  price_deviation_pct: '3',
  exit_value: '50',
  take_profit_pct: '50',
};

/**
 * Drawdown limit that such a deal reaches between three and 18 days after its start. Null if the price doesn't fall so
 * far.
 */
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

/** A holding bot on the first of these pairs where the market will reach its drawdown limit. */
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

/** First bots of the trader, on pairs that are traded neither by hand nor by the scanner. */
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
