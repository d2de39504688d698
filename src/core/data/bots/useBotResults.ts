import { MINUTE_MS } from '#base/durations';
import { useLastPriceLookup } from '#core/data/useLivePriceLookup';
import { serviceNow } from '#core/http/serviceClock';
import type { Bot } from '#engines/bots/Bot';
import { dcaCapitalInUse } from '#engines/bots/dcaCapitalInUse';
import { type BotPnl, liveBotPnl } from '#engines/bots/liveBotPnl';

export interface BotResult extends BotPnl {
  /** Last known price of the pair; null until there is one. */
  readonly price: number | null;
  /** Whether the price is no longer current. The figures then get the class `old`. */
  readonly isOld: boolean;
  /** Base of the percentages: a grid's capital, or the margin in a DCA bot's open deal. */
  readonly capital: number;
}

/** The last result of each bot. It stays the same record until something changes, so that a row renders only then. */
const lastResults = new WeakMap<Bot, { readonly minute: number; readonly result: BotResult }>();

function resultOf(bot: Bot, { price, isOld }: Pick<BotResult, 'price' | 'isOld'>, minute: number): BotResult {
  const last = lastResults.get(bot);
  if (last?.minute === minute && last.result.price === price && last.result.isOld === isOld) return last.result;
  const capital = bot.kind === 'grid' ? bot.capital || 0 : dcaCapitalInUse(bot);
  // A bot that has ended earns nothing more, also if its last record still holds a position.
  const isLive = !isOld && bot.status !== 'terminated';
  // At an old price, lots bought since then would show a profit that never was.
  const pnl = isOld && last ? last.result : liveBotPnl(bot, isLive ? price : null, minute * MINUTE_MS);
  const result = { ...pnl, price, isOld, capital };
  lastResults.set(bot, { minute, result });
  return result;
}

/**
 * Returns a function that tells what each of these bots earns now. All screens use it, so that they show the same
 * figures.
 */
export function useBotResults(bots: readonly Bot[]): (bot: Bot) => BotResult {
  const priceOf = useLastPriceLookup(bots.map(({ exchange }) => exchange));
  const minute = Math.floor(serviceNow() / MINUTE_MS);
  return (bot) => resultOf(bot, priceOf(bot.pair, bot.exchange), minute);
}
