import { DAY } from '#base/durations';
import { pause } from '#base/pause';
import type { UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { createExecution } from '#service/world/exchange/createExecution';
import type { Bot, DcaSettings, GridSettings } from './Bot';
import type { BotEntry, Costs } from './BotDesk';

/** Result of a bot that is run through past prices. */
export interface Backtest {
  readonly from: UnixSeconds;
  readonly to: UnixSeconds;
  /** The bot at the end. */
  readonly bot: Bot;
  readonly log: readonly BotEntry[];
  /** Profit of its open lots at the end, after all costs. */
  readonly openResult: number;
  readonly costs: Costs;
  /** The price and the bot's total result, at some 200 moments. */
  readonly course: readonly { readonly time: UnixSeconds; readonly price: number; readonly result: number }[];
}

const SLICES = 200;
/** Milliseconds of work until other requests get a turn. Few, because answering a request takes several turns. */
const LONGEST_WORK_MS = 5;
/**
 * Balance of the backtest. It is never used up, because the result is about the plan and not about its owner's money.
 */
const PLENTY = 1e9;

/** Lets a bot trade through the last `days` days as on the exchange. The service keeps answering meanwhile. */
export async function backtest(prices: Prices, settings: GridSettings | DcaSettings, days: number): Promise<Backtest> {
  // An amount that buys enough today may have been too small while the coin was more expensive.
  const pair = { ...settings.pair, sellsAStep: true };
  const to = prices.now();
  const from = Math.max(to - days * DAY, pair.listedSince);
  const { book, bots, advance } = createExecution({ prices, since: from, tell: () => {}, notify: () => {} });
  const wallet = book.openWallet(pair.exchange, 'manual', PLENTY, from);
  const { id } = bots.add({ ...settings, pair, wallet });
  bots.start(id);

  const course: Backtest['course'][number][] = [];
  let rested = performance.now();
  for (let slice = 0; slice <= SLICES; slice++) {
    const time = Math.round(from + ((to - from) * slice) / SLICES);
    advance(time);
    const bot = bots.get(id);
    course.push({ time, price: prices.priceOf(pair, time), result: bot.earned + bots.openResult(bot) });
    if (performance.now() - rested < LONGEST_WORK_MS) continue;
    await pause(1);
    rested = performance.now();
  }
  const bot = bots.get(id);
  return { from, to, bot, log: bots.log(id), openResult: bots.openResult(bot), costs: bots.costs(bot), course };
}
