/*
 * Turns a DCA bot's record, fills, events and worked-out result into the list of figures for its
 * page. The numbers that several figures need are derived first, and then the figures are listed
 * in a fixed order. The next buy is decided apart from the rest: a failure takes its place,
 * otherwise the date told by the service is used, and an estimate steps in when there is none.
 * Nothing is kept between calls, but the next buy is judged against the service clock at the
 * moment of the call.
 */
import { isPositive } from '#base/isPositive';
import { forDirection } from '#core/data/bots/forDirection';
import { heldDealKey } from '#core/format/botStates';
import { formatDecimals } from '#core/format/decimals';
import { formatSignedPercent } from '#core/format/percents';
import { formatAdaptiveCoarse } from '#core/format/prices';
import { getTimeZone } from '#core/format/timeZone';
import { formatUsd } from '#core/format/usd';
import { serviceNow } from '#core/http/serviceClock';
import { botFailure } from '#engines/bots/botFailure';
import { dcaHoldingsQty } from '#engines/bots/dcaHoldingsQty';
import { averagingLeft, dealLadder, nextLevel, stopLossFrom, takeProfitFrom } from '#engines/bots/dcaLevels';
import { dealCapitalLimit } from '#engines/bots/dealCapitalLimit';
import { dealLeverage } from '#engines/bots/dealLeverage';
import { dealWorth } from '#engines/bots/dealWorth';
import { estimateNextDcaBuy } from '#engines/bots/estimateNextDcaBuy';
import { isDcaSpent } from '#engines/bots/isDcaSpent';
import { translate as t } from '#i18n/catalogue';
import type { DcaPage } from './BotPage';
import { distance, type Kpi, money, yearlyKpi } from './Kpi';

/**
 * The keys must match the results of botFailure, which are used as the index here.
 */
const FAILURES = { margin: 'botDetail.health.failMargin', other: 'botDetail.health.failGeneric' };

/** Whether the bot makes up for a missed buy as soon as it is resumed. With filters it would wait for a signal. */
function buysOnResume({ bot, fills }: DcaPage): boolean {
  // A spent bot is ruled out even if it has missed a date, because resuming it brings no further
  // buy.
  if (bot.status !== 'paused' || isDcaSpent(bot) || bot.signalFilters.length > 0) return false;
  // The pause between two deals counts from the end of the last one, which isn't known here.
  if (isPositive(bot.intervalMinutes)) return false;
  // The estimate is asked as if the bot were already running, since the question is what follows
  // the resume. The last fill in the list is taken as the newest, so the fills must come oldest
  // first.
  return estimateNextDcaBuy({ ...bot, status: 'running' }, fills.at(-1)?.ts ?? null, serviceNow()) === 'due';
}

function nextBuyText(page: DcaPage): string | null {
  const { bot, fills } = page;
  // Has to be asked before the status check below, which returns null for a paused bot.
  if (buysOnResume(page)) return t('botDetail.nextBuy.onResume');
  if (bot.status !== 'running') return null;
  if (isDcaSpent(bot)) return t(heldDealKey(bot));
  const now = serviceNow();
  // Only the service knows which fills were scheduled, and how long a pause between two deals still lasts.
  const told = Date.parse(bot.nextBuyAt ?? '');
  // A told date that has passed counts as due: told 09:00 with the clock at 09:05 gives 'due', not
  // 09:00.
  const due = told > now ? told : 'due';
  // Without a date from the service Date.parse gives NaN, and NaN is what lets the estimate step
  // in.
  const next = Number.isNaN(told) ? estimateNextDcaBuy(bot, fills.at(-1)?.ts ?? null, now) : due;
  const isHybrid = bot.scheduleMode === 'hybrid';
  // A hybrid bot needs its filter as well as the date, so being due means that it waits for the
  // filter.
  if (next === 'due') return t(isHybrid ? 'dcaList.nextBuy.waitingFilter' : 'dcaList.row.dueNow');
  if (next !== null) {
    const style = { day: '2-digit', month: 'short', hour: '2-digit', minute: '2-digit' } as const;
    const time = new Date(next).toLocaleString('en-GB', { ...style, timeZone: getTimeZone() });
    return isHybrid ? `${time} +filter` : time;
  }
  // From here on there is no date to show. The open deal is checked first, so a cycle bot that
  // holds something shows that it waits for the deal, even if it buys on signals.
  if (bot.cycleMode && dcaHoldingsQty(bot) > 0) return t('botDetail.nextBuy.waitingDeal');
  if (bot.scheduleMode === 'signal') return t('botDetail.nextBuy.waitingFilter');
  return bot.scheduleMode === 'manual' ? t(forDirection('botDetail.nextBuy.manual', bot)) : null;
}

function nextBuyKpi(page: DcaPage): Kpi {
  const id = forDirection('dca.nextBuy', page.bot);
  const failure = botFailure(page.events);
  if (!failure) return { id, text: nextBuyText(page) };
  // The failure replaces the date rather than joining it, so nextBuyText isn't called at all in
  // this case.
  return { id, text: t('botDetail.health.dcaFailing', { reason: t(FAILURES[failure]) }), tone: 'dn' };
}

/** Price with its distance from the current one. */
const priced = (id: string, price: number, now: number | null, more: Partial<Kpi> = {}): Kpi => ({
  id,
  text: `$${formatAdaptiveCoarse(price)}${distance(price, now)}`,
  ...more,
});

/**
 * Most figures without a value keep their place with a null text. Exposure, stop loss and the
 * planned remainder are left out instead when they don't apply.
 */
export function dcaKpis(page: DcaPage): readonly Kpi[] {
  const { bot, result } = page;
  const { direction, avgEntry } = bot;
  const { price, capital } = result;
  const limit = dealCapitalLimit(bot);
  const isShort = direction === 'short';
  const quantity = dcaHoldingsQty(bot);
  const leverage = dealLeverage(bot);
  // Percent from the average entry to the market: entry 200 and price 210 give 5. A missing or
  // zero entry gives null, which avoids a division by zero. The tone below turns round for a
  // short, where a rise is a loss.
  const moved = price !== null && isPositive(avgEntry) ? ((price - avgEntry) / avgEntry) * 100 : null;
  const target = takeProfitFrom(bot, avgEntry);
  const stop = stopLossFrom(bot, avgEntry);
  const ladder = dealLadder(bot);
  // The next level and the remaining amount both depend on where the market stands in the ladder,
  // so neither is worked out without a price.
  const next = price === null ? undefined : nextLevel(ladder, price, bot);
  const left = price === null ? null : averagingLeft(ladder, price, bot);
  // Profit of the open deal only, as in lists: earlier deals were made with other margin.
  const percent = result.unrealized !== null && capital > 0 ? (result.unrealized / capital) * 100 : null;
  // Capital is margin here, so exposure multiplies it: 100 at 3× reads "$300 · 3×". The next buy
  // must stay the last entry, because the tests read it from the end of the list.
  return [
    { id: 'dca.invested', text: formatUsd(capital, 0) },
    ...(leverage > 1 ? [{ id: 'exposure', text: `${formatUsd(capital * leverage, 0)} · ${leverage}×` }] : []),
    {
      id: forDirection('dca.holdings', bot),
      text: `${formatDecimals(quantity, quantity < 1 ? 4 : 2)} ${bot.base}`,
    },
    { id: 'dca.currentValue', text: formatUsd(dealWorth(capital, result.unrealized), 0) },
    { id: 'dca.avgEntry', text: isPositive(avgEntry) ? `$${formatAdaptiveCoarse(avgEntry)}` : null },
    {
      id: 'dca.vsMarket',
      text: moved === null ? null : `${moved > 0 ? '+' : ''}${formatDecimals(moved)}%`,
      ...(moved !== null && { tone: moved > 0 === isShort ? 'dn' : 'up' }),
    },
    target === null
      ? { id: 'dca.tpTarget', text: null }
      : priced('dca.tpTarget', target, price, {
          tone: 'up',
          tag: t('dcaList.tpGrossTag'),
          title: t('dcaList.tpGrossHint'),
        }),
    ...(stop === null ? [] : [priced('dca.sl', stop, price, { tone: 'dn' })]),
    next ? priced('dca.nextAvg', next.price, price) : { id: 'dca.nextAvg', text: null },
    ...(left === null ? [] : [{ id: 'dca.plannedRemaining', text: formatUsd(left) }]),
    { id: forDirection('dca.buys', bot), text: String(bot.buysCount) },
    money('dca.realized', result.realized),
    // Earlier deals may have used any margin up to the limit, so the return is based on the limit.
    yearlyKpi(bot, result.realized, limit === null ? 0 : Math.max(capital, limit)),
    money('dca.unrealPnl', result.unrealized, { title: t('botDetail.kpi.dca.unrealPnlTip'), leads: true }),
    {
      id: 'dca.netPct',
      text: formatSignedPercent(percent),
      ...(percent !== null && { tone: percent >= 0 ? 'up' : 'dn' }),
      title: t('dcaList.netPctTooltip'),
      leads: true,
    },
    nextBuyKpi(page),
  ];
}
