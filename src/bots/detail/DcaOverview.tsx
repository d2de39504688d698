/*
 * Shows the price chart of a DCA bot with its past trades, its averaging orders and its exits,
 * next to panels on filters and risk. An open deal is drawn from the bot's own ladder; a running
 * bot without a deal gets a ladder planned from the current price. Trade marks come from a log
 * query of their own, with the page's fills as a substitute. Lists handed to the chart are
 * memoized, so they keep their identity while their inputs stay the same.
 */
import { useMemo } from 'react';
import { isPositive } from '#base/isPositive';
import { DcaLadderChart, type LadderRung } from '#bots/charts/DcaLadderChart';
import { listDcaBotEvents } from '#core/api/dcaBots';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import { defineQuery } from '#core/query/defineQuery';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaBot } from '#engines/bots/DcaBot';
import { dealLadder, type LadderLevel, plannedLadder, takeProfitFrom } from '#engines/bots/dcaLevels';
import { dcaLiquidation } from '#engines/bots/dcaLiquidation';
import { filterOverlays } from '#engines/bots/filterOverlays';
import { useTranslate } from '#i18n/useTranslate';
import type { BotEvent } from '#records/bots';
import type { DcaFill } from '#records/dcaBots';
import { PanelHead } from '#ui/PanelHead';
import { Tag } from '#ui/Tag';
import type { DcaPage } from './BotPage';
import { blockWord, ExchangeBlockNote } from './ExchangeBlockNote';
import { FilterHealth } from './FilterHealth';
import { ProtectionNote } from './ProtectionNote';
import { RiskStatus } from './RiskStatus';

/**
 * The bot's id is part of the key, so bots don't share cached trades. The log is read again every
 * minute.
 */
const tradesQuery = (bot: string) =>
  defineQuery({
    key: ['strategies', 'dca', bot, 'fill-markers'],
    // Asks for buys and exits alone, so other events don't use up the limit.
    fetch: (token) =>
      listDcaBotEvents(bot, token, {
        events: 'dca_buy_fill,dca_exit_fill,dca_exit_partial,position_closed',
        limit: 5000,
      }),
    staleTime: 30_000,
    poll: 60_000,
  });

/**
 * A single shared array: a new `[]` on each render would defeat the `useMemo` that depends on it.
 */
const NO_EVENTS: readonly BotEvent[] = [];
/** Log entry made from a fill, for when the log itself is missing. */
const boughtEvent = ({ ts, price }: DcaFill): BotEvent => ({
  event_type: 'dca_buy_fill',
  ts: Math.floor(Date.parse(ts) / 1000),
  detail: { price },
});

/**
 * Shared for the same reason, as the chart's ladder while nothing is planned.
 */
const NO_RUNGS: readonly LadderRung[] = [];

/** "Avg 2 −4% $31" */
function rungOf({ price, index, devPct, margin, filled }: LadderLevel, bot: DcaBot): LadderRung {
  // `devPct` carries no sign of its own here: averaging orders lie below the start for a long deal
  // and above it for a short one. Null leaves the distance out.
  const away = devPct === null ? '' : ` ${bot.direction === 'short' ? '+' : '−'}${formatDecimals(Number(devPct), 0)}%`;
  // Margins under $10 keep one decimal, as in $7.5, where rounding would distort them; $31 needs
  // none. A rung without an index shows "?".
  return { price, filled, label: `Avg ${index ?? '?'}${away} $${formatDecimals(margin, margin < 10 ? 1 : 0)}` };
}

export function DcaOverview({ page }: { readonly page: DcaPage }) {
  const t = useTranslate();
  const { bot, result, mmr } = page;
  const { exchangeBlock } = bot;
  const { price } = result;
  const isRunning = bot.status === 'running';
  // An average entry price exists just while something is held, so it tells whether a deal is
  // open.
  const isOpen = isPositive(bot.avgEntry);
  // Also falls back to the empty list while the query is loading or has failed without earlier
  // data.
  const log = useServiceQuery(tradesQuery(bot.id)).data?.items ?? NO_EVENTS;
  // An empty log counts as missing too. The substitute knows buys alone, so exits have no marks
  // until the log arrives.
  const events = useMemo(() => (log.length > 0 ? log : page.fills.map(boughtEvent)), [log, page.fills]);
  const ladder = useMemo(() => dealLadder(bot).map((level) => rungOf(level, bot)), [bot]);
  const filters = useMemo(() => filterOverlays(bot), [bot]);
  // Null switches the plan off: for a bot that isn't running, for an open deal, which has a real
  // ladder, and while there is no price.
  const planFrom = isRunning && !isOpen ? price : null;
  // The plan starts at the current price, so it is worked out again whenever that moves. `price`
  // is renamed to `at` to keep it apart from the price above.
  const planned = useMemo(
    () =>
      planFrom === null
        ? NO_RUNGS
        : plannedLadder(bot, planFrom).map(({ price: at, index, devPct }) => ({
            price: at,
            filled: false,
            label: t(forDirection('botDetail.chart.dca.planLabel', bot), {
              idx: index,
              dev: formatDecimals(Number(devPct), 0),
            }),
          })),
    [bot, planFrom, t],
  );
  // A block by the exchange takes precedence over the tag about waiting for a filter, because a
  // signal wouldn't help while orders are refused. Both tags need a running bot. The liquidation
  // price is left undefined when `dcaLiquidation` has no result.
  return (
    <div className="plate overview">
      <section>
        <PanelHead title={`Price & ${t(forDirection('botDetail.chart.dcaTitle', bot))}`}>
          {isRunning && exchangeBlock && <Tag tone="bear">{t(blockWord(exchangeBlock))}</Tag>}
          {isRunning && !isOpen && !exchangeBlock && bot.signalFilters.length > 0 && (
            <Tag tone="warn">{t('botDetail.chart.dca.waitingFilter')}</Tag>
          )}
        </PanelHead>
        {isRunning && exchangeBlock && <ExchangeBlockNote block={exchangeBlock} />}
        <DcaLadderChart
          bot={bot}
          events={events}
          currentPrice={price}
          liqPrice={dcaLiquidation(bot, mmr)?.liq}
          ladder={ladder}
          pendingLadder={planned}
          pendingTp={takeProfitFrom(bot, planFrom)}
          filters={filters}
          height={340}
        />
        <ul className="bot-legend">
          <li className="up">{t(forDirection('botDetail.legend.dcaBuy', bot))}</li>
          <li className="dn">{t(forDirection('botDetail.legend.dcaSell', bot))}</li>
          <li className="wn">{t('botDetail.legend.avgEntry')}</li>
          <li className="up line">{t('botDetail.legend.tpTarget')}</li>
          <li className="planned line">{t('botDetail.legend.soLadder')}</li>
        </ul>
        <ProtectionNote page={page} />
      </section>
      <div className="plate aside">
        <FilterHealth bot={bot} />
        <RiskStatus page={page} />
      </div>
    </div>
  );
}
