import { pause } from '#base/pause';
import type { UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { DAY } from '#service/prices/timeframes';
import { createExecution } from '#service/world/exchange/createExecution';
import type { Bot, DcaSettings, GridSettings } from './Bot';
import type { BotEntry, Costs } from './BotDesk';

/** What a bot would have done. */
export interface Backtest {
  readonly from: UnixSeconds;
  readonly to: UnixSeconds;
  /** As it is in the end. */
  readonly bot: Bot;
  readonly log: readonly BotEntry[];
  /** What its open lots would earn in the end, after all costs. */
  readonly openResult: number;
  readonly costs: Costs;
  /** The price, and what the bot had made by then, at some hundred moments. */
  readonly course: readonly { readonly time: UnixSeconds; readonly price: number; readonly result: number }[];
}

const SLICES = 200;
/** Until others get their turn. An answer takes several. */
const LONGEST_WORK_MS = 5;
/** A bot is to show what its plan is worth, not how rich its owner is. */
const PLENTY = 1e9;

/** Lets a bot trade through the last days, as it would have done on the exchange, while the service goes on. */
export async function backtest(prices: Prices, settings: GridSettings | DcaSettings, days: number): Promise<Backtest> {
  // What is enough for an order today may have been too little while the coin was dearer.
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
