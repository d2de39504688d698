/*
 * Adds up the DCA bots into one strip of figures. Invested capital, buys and the realized and
 * unrealized results come from the bots and resultOf, while equity and the buys per week and month
 * come from two service queries. Figures that a query has not delivered show as empty or as a
 * dash, without holding up the others.
 */
import { numberOrNull } from '#base/numberOrNull';
import { dcaActivityQuery } from '#core/data/bots/botQueries';
import type { BotResult } from '#core/data/bots/useBotResults';
import { equitySummaryQuery } from '#core/data/equity';
import { formatDecimals } from '#core/format/decimals';
import { formatSignedUsd } from '#core/format/signedUsd';
import { formatUsd } from '#core/format/usd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaBot } from '#engines/bots/DcaBot';
import { totalDcaCapitalInUse } from '#engines/bots/dcaCapitalInUse';
import { dealWorth } from '#engines/bots/dealWorth';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { Stat } from '#ui/Stat';
import { StatStrip } from '#ui/StatStrip';

interface DcaSummaryProps {
  readonly bots: readonly DcaBot[];
  /**
   * Called several times per bot in each render, so it should be a cheap lookup.
   */
  readonly resultOf: (bot: DcaBot) => BotResult;
}

/** Totals of all DCA bots, also of those that the list's filter hides. */
export function DcaSummary({ bots, resultOf }: DcaSummaryProps) {
  const t = useTranslate();
  // Unknown equity becomes 0, and the share of deployed capital is then left empty instead of
  // being divided by zero.
  const equity = numberOrNull(useServiceQuery(equitySummaryQuery()).data?.equity_usd) ?? 0;
  const activity = useServiceQuery(dcaActivityQuery()).data;
  // Terminated bots are left out here, but their results and buys still count in the sums below.
  const invested = totalDcaCapitalInUse(bots.filter(({ status }) => status !== 'terminated'));
  // The "|| 0" turns both null and NaN into 0. With "??" a single NaN would make the whole total
  // NaN.
  const sum = (amount: (bot: DcaBot) => number | null) => bots.reduce((total, bot) => total + (amount(bot) || 0), 0);
  const worth = sum((bot) => dealWorth(resultOf(bot).capital, resultOf(bot).unrealized));
  // Zero takes the colour of a gain.
  const result = (amount: number) => <Figure className={amount >= 0 ? 'up' : 'dn'} text={formatSignedUsd(amount)} />;
  // An approximate count is shown as a lower bound: 12 buys become "≥12".
  const buys = (span: 'week' | 'month') => {
    const counted = activity?.[span];
    return counted ? `${counted.approx ? '≥' : ''}${counted.buys}` : '—';
  };
  // One outdated result is enough to mark the whole strip as old, since the totals include it.
  return (
    <StatStrip label={t('dcaList.summary.aria')} isOld={bots.some((bot) => resultOf(bot).isOld)}>
      <Stat label={t('dcaList.summary.totalInvested')}>
        <Figure text={formatUsd(invested, 0)} />
      </Stat>
      <Stat label={t('dcaList.summary.capitalDeployedPct')}>
        <Figure text={equity > 0 ? `${formatDecimals((invested / equity) * 100, 1)}%` : null} />
      </Stat>
      <Stat label={t('dcaList.summary.currentValue')}>
        <Figure text={formatUsd(worth, 0)} />
      </Stat>
      <Stat label={t('dcaList.summary.realizedPnl')}>{result(sum((bot) => resultOf(bot).realized))}</Stat>
      <Stat label={t('dcaList.summary.unrealizedPnl')}>{result(sum((bot) => resultOf(bot).unrealized))}</Stat>
      <Stat label={t('dcaList.summary.totalBuys')}>
        <span className="n">{sum((bot) => bot.buysCount)}</span>
      </Stat>
      <Stat label={t('dcaList.summary.buysWeekMonth')}>
        <span className="n">
          {buys('week')} / {buys('month')}
        </span>
      </Stat>
    </StatStrip>
  );
}
