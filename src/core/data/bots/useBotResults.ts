import { useLivePriceLookup } from '#core/data/useLivePriceLookup';
import { serviceNow } from '#core/http/serviceClock';
import type { DcaBot } from '#engines/bots/DcaBot';
import { dcaCapitalInUse } from '#engines/bots/dcaCapitalInUse';
import type { GridBot } from '#engines/bots/GridBot';
import { type BotPnl, liveBotPnl } from '#engines/bots/liveBotPnl';

type Bot = GridBot | DcaBot;

export interface BotResult extends BotPnl {
  /** What the pair costs; null while nobody knows for sure. */
  readonly price: number | null;
  /** What the results are a share of: a grid's capital, or the margin in an open deal. */
  readonly capital: number;
}

const MINUTE_MS = 60_000;

/** The same record as long as nothing has changed, so that a row is drawn anew only then. */
const lastResults = new WeakMap<Bot, { readonly minute: number; readonly result: BotResult }>();

function resultOf(bot: Bot, price: number | null, minute: number): BotResult {
  const last = lastResults.get(bot);
  if (last?.minute === minute && last.result.price === price) return last.result;
  const capital = bot.kind === 'grid' ? bot.capital || 0 : dcaCapitalInUse(bot);
  const result = { ...liveBotPnl(bot, price, minute * MINUTE_MS), price, capital };
  lastResults.set(bot, { minute, result });
  return result;
}

/** Tells what each of these bots earns now, from one price: whoever lists, sums or opens them shows the same figures. */
export function useBotResults(grid: readonly GridBot[], dca: readonly DcaBot[]): (bot: Bot) => BotResult {
  const priceOf = useLivePriceLookup([...grid, ...dca].map(({ exchange }) => exchange));
  const minute = Math.floor(serviceNow() / MINUTE_MS);
  return (bot) => resultOf(bot, priceOf(bot.pair, bot.exchange), minute);
}
