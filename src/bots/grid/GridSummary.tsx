/*
 * Adds up the grid bots into one strip of figures. Terminated bots count in some of them and not
 * in others: their results stay in the realized and unrealized sums, but capital, return and the
 * count of wins and losses leave them out. The strip is marked old as soon as one result is old.
 */
import type { BotResult } from '#core/data/bots/useBotResults';
import { formatSignedPercent } from '#core/format/percents';
import { formatSignedUsd } from '#core/format/signedUsd';
import { formatUsd } from '#core/format/usd';
import type { GridBot } from '#engines/bots/GridBot';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { Stat } from '#ui/Stat';
import { StatStrip } from '#ui/StatStrip';

interface GridSummaryProps {
  readonly bots: readonly GridBot[];
  readonly resultOf: (bot: GridBot) => BotResult;
}

/**
 * An amount that is null or not a number counts as zero, so one unknown value doesn't spoil the
 * total: 5, null and 3 give 8.
 */
const sum = <Item,>(items: readonly Item[], amount: (item: Item) => number | null) =>
  items.reduce((total, item) => total + (amount(item) || 0), 0);

/** Totals of all grid bots, also of those that the list's filter hides. */
export function GridSummary({ bots, resultOf }: GridSummaryProps) {
  const t = useTranslate();
  // Looks each result up once and keeps it with its bot, so that the figures below can filter by
  // status and still reach the result.
  const known = bots.map((bot) => ({ bot, result: resultOf(bot) }));
  const alive = known.filter(({ bot }) => bot.status !== 'terminated');
  const capital = sum(alive, ({ bot }) => bot.capital);
  // Also the source of wins and losses. A total of exactly zero counts as neither, so the two
  // numbers may add up to less than the bots that are not terminated.
  const results = alive.map(({ result }) => result.total);
  // Result and capital come from the same bots, so the percentage is consistent: 30 on 600 gives
  // 5. Without capital it is null, not zero, as there is nothing to relate the result to.
  const share = capital > 0 ? (sum(results, (total) => total) / capital) * 100 : null;
  // A loss is a positive number here. That is why the minus sign is put in front of the text
  // below, and only above zero.
  const lossToday = sum(bots, (bot) => bot.dailyLossNow);
  // Zero takes the colour of a gain.
  const gain = (amount: number) => <Figure className={amount >= 0 ? 'up' : 'dn'} text={formatSignedUsd(amount)} />;
  return (
    <StatStrip label={t('gridList.summaryAria')} isOld={known.some(({ result }) => result.isOld)}>
      <Stat label={t('gridList.summary.capital')}>
        <Figure text={formatUsd(capital, 0)} />
      </Stat>
      <Stat label={t('gridList.summary.realizedPnl')}>{gain(sum(known, ({ result }) => result.realized))}</Stat>
      <Stat label={t('gridList.summary.unrealizedPnl')}>{gain(sum(known, ({ result }) => result.unrealized))}</Stat>
      <Stat label={t('gridList.summary.roi')}>
        <Figure className={share !== null && share < 0 ? 'dn' : 'up'} text={formatSignedPercent(share)} />
      </Stat>
      <Stat label={t('gridList.summary.restingOrders')}>
        <span className="n">{sum(bots, (bot) => bot.restingCount)}</span>
      </Stat>
      <Stat label={t('gridList.summary.dailyLoss')}>
        <Figure className={lossToday > 0 ? 'dn' : 'mu'} text={`${lossToday > 0 ? '−' : ''}${formatUsd(lossToday)}`} />
      </Stat>
      <Stat label={t('gridList.summary.winLoss')}>
        <span className="n">
          <span className="up">{results.filter((total) => total > 0).length}</span> <span className="mu">/</span>{' '}
          <span className="dn">{results.filter((total) => total < 0).length}</span>
        </span>
      </Stat>
    </StatStrip>
  );
}
