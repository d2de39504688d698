import type { BotResult } from '#core/data/bots/useBotResults';
import type { Bot } from '#engines/bots/Bot';
import type { DcaBot } from '#engines/bots/DcaBot';
import { dcaCapitalInUse } from '#engines/bots/dcaCapitalInUse';
import type { GridBot } from '#engines/bots/GridBot';

const isThere = ({ status }: Bot) => status !== 'terminated';
const sum = <Item>(items: readonly Item[], amount: (item: Item) => number) =>
  items.reduce((total, item) => total + (amount(item) || 0), 0);

/** Totals of all bots. Profit of archived bots counts, their capital doesn't. */
export function hubTotals(grid: readonly GridBot[], dca: readonly DcaBot[], resultOf: (bot: Bot) => BotResult) {
  const all = [...grid, ...dca];
  let best: Bot | null = null;
  let most = 0;
  for (const bot of all) {
    const { total } = resultOf(bot);
    if (total > most) [best, most] = [bot, total];
  }
  return {
    gridCapital: sum(grid.filter(isThere), ({ capital }) => capital),
    dcaMargin: sum(dca.filter(isThere), dcaCapitalInUse),
    gridPnl: sum(grid, (bot) => resultOf(bot).total),
    dcaPnl: sum(dca, (bot) => resultOf(bot).total),
    running: all.filter(({ status }) => status === 'running').length,
    alive: all.filter(isThere).length,
    /** Whether any of the results depends on a price that is no longer current. */
    isOld: all.some((bot) => resultOf(bot).isOld),
    /** Bot with the highest profit; null if none has any. */
    best,
  };
}
