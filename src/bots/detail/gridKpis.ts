/*
 * Turns a grid bot and its result into the list of figures for its page. The margin in use is
 * worked out from the open lots, and exposure is derived back from it with the same leverage. The
 * net percentage and the yearly return are based on the bot's whole capital instead, whether or
 * not it is in use.
 */
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { botPrice } from '#core/format/botPrice';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import type { GridBot } from '#engines/bots/GridBot';
import { translate as t } from '#i18n/catalogue';
import type { GridPage } from './BotPage';
import { type Kpi, money, yearlyKpi } from './Kpi';

/** Margin in a grid's open lots, long and short ones. Null if the lots are unknown. */
function gridCapitalInUse({ openLots, leverage }: Pick<GridBot, 'openLots' | 'leverage'>): number | null {
  // Unknown lots differ from an empty list, which adds up to 0 and is shown as an amount.
  if (!openLots) return null;
  // Long and short lots are added, not netted, since both tie up margin. A lot with an unreadable
  // price or quantity counts as 0.
  const spent = openLots.reduce((sum, { p, q }) => sum + (numberOrNull(p) ?? 0) * (numberOrNull(q) ?? 0), 0);
  // Lots hold full value, so 0.2149 × 300 = 64.47 at 2× takes 32.235 of margin. Leverage that is
  // missing or below 1 counts as 1.
  return spent / Math.max(1, leverage ?? 1);
}

export function gridKpis({ bot, result }: Pick<GridPage, 'bot' | 'result'>): readonly Kpi[] {
  const leverage = Math.max(1, bot.leverage ?? 1);
  const invested = gridCapitalInUse(bot);
  // Cents matter for small amounts only: 32.235 becomes $32.24, while 300 is shown without
  // decimals.
  const usd = (amount: number) => formatUsd(amount, amount < 100 ? 2 : 0);
  // A neutral grid can hold a long and a short position, each with its own average entry.
  const entries = [bot.avgEntryUsd, bot.avgEntryShortUsd].filter(isPositive).map(botPrice);
  // A total of 15 on a capital of 300 gives 5. Without capital there is no percentage, and the
  // figure gets neither text nor tone.
  const percent = bot.capital > 0 ? (result.total / bot.capital) * 100 : null;
  const afterFees = t('botDetail.kpi.dca.unrealPnlTip');
  return [
    money('grid.totalPnl', result.total, { leads: true }),
    money('grid.realized', result.realized),
    money('grid.unrealized', result.unrealized ?? 0, { title: afterFees }),
    {
      id: 'grid.netPct',
      text: percent === null ? null : `${percent >= 0 ? '+' : ''}${formatDecimals(percent)}%`,
      ...(percent !== null && { tone: percent >= 0 ? 'up' : 'dn' }),
      title: t('gridList.netPctTooltip'),
      leads: true,
    },
    yearlyKpi(bot, result.realized, bot.capital),
    { id: 'grid.avgEntry', text: entries.join(' / ') || null },
    { id: 'dca.invested', text: invested === null ? null : usd(invested) },
    ...(leverage > 1
      ? [{ id: 'exposure', text: invested === null ? null : `${usd(invested * leverage)} · ${leverage}×` }]
      : []),
    { id: 'grid.trades', text: String(bot.trades) },
    { id: 'grid.runtime', text: bot.runtime },
  ];
}
