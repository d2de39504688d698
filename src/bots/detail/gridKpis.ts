import { isPositive } from '#base/isPositive';
import { botPrice } from '#core/format/botPrice';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { translate as t } from '#i18n/catalogue';
import type { GridPage } from './BotPage';
import { openQuantity } from './gridFills';
import { type Kpi, money, yearlyKpi } from './Kpi';

/** What rounding leaves of a grid that has sold all. */
const NOTHING = 1e-9;

export function gridKpis({ bot, result, trades, areTradesKnown }: GridPage): readonly Kpi[] {
  const leverage = Math.max(1, bot.leverage ?? 1);
  const open = openQuantity(trades, bot.direction);
  const invested = open > NOTHING ? (open * (bot.avgEntryUsd ?? 0)) / leverage : 0;
  const usd = (amount: number) => (areTradesKnown ? formatUsd(amount, amount < 100 ? 2 : 0) : null);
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
      title: leverage > 1 ? t('botDetail.kpi.grid.netPctRoeTip') : undefined,
      leads: true,
    },
    yearlyKpi(bot, result.realized, bot.capital),
    { id: 'grid.avgEntry', text: isPositive(bot.avgEntryUsd) ? botPrice(bot.avgEntryUsd) : null },
    { id: 'dca.invested', text: usd(invested) },
    ...(leverage > 1
      ? [{ id: 'exposure', text: areTradesKnown ? `${usd(invested * leverage)} · ${leverage}×` : null }]
      : []),
    { id: 'grid.trades', text: String(bot.trades) },
    { id: 'grid.runtime', text: bot.runtime },
  ];
}
