/*
 * Shows how far the account's equity moved over a period, as an amount, a percentage and a curve.
 * Two queries feed it: the summary gives the change, and the history goes into the curve's series
 * together with that change, the trades and the bots. The headline rests on the summary alone, so
 * it doesn't wait for the history. The sign of the amount sets the tone of both headline and
 * curve.
 */
import { useMemo } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { equityHistoryQuery } from '#core/data/equity';
import { journalSummaryQuery } from '#core/data/journal';
import { fixed2 } from '#core/format/decimals';
import { tzOffsetForDate } from '#core/format/timeZone';
import { serviceNow } from '#core/http/serviceClock';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import type { JournalPeriod } from '#journal/figures/days';
import { equityChange } from '#journal/figures/equityChange';
import { equityDeltaSeries } from '#journal/figures/equityDeltaSeries';
import type { JournalBot } from '#records/journal';
import type { DayText } from '#records/units';
import { Curve } from '#ui/Curve';
import { Figure } from '#ui/Figure';
import { InfoBadge } from '#ui/InfoBadge';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { TONE_CLASSES } from '#ui/tone';

/**
 * Typed as a full record, so a new kind of period won't compile until it has a title.
 */
const TITLES: Readonly<Record<JournalPeriod, string>> = {
  daily: 'journal.card.equityDelta24h',
  weekly: 'journal.card.equityChangeWeekly',
  monthly: 'journal.card.equityChangeMonthly',
  yearly: 'journal.card.equityChangeYearly',
  'all-time': 'journal.card.equityChangeAllTime',
};

interface EquityDeltaCardProps {
  readonly period: JournalPeriod;
  readonly date: DayText;
  /** All trades of the period, unfiltered: the equity belongs to the whole account. */
  readonly entries: readonly DatedTrade[];
  readonly bots: readonly JournalBot[];
}

/** Change of the account's equity since the start of a period. */
export function EquityDeltaCard({ period, date, entries, bots }: EquityDeltaCardProps) {
  const t = useTranslate();
  const summary = useServiceQuery(journalSummaryQuery(period, date));
  // Taken for `date` rather than for now, and shared by the history query and the series.
  const offset = tzOffsetForDate(date);
  const { data: history, isPending } = useServiceQuery(equityHistoryQuery(period, date, offset, true));
  // Memoized because the series depends on it: a fresh object on each render would rebuild the
  // curve each time.
  const change = useMemo(() => equityChange(summary.data, period), [summary.data, period]);
  const series = useMemo(
    () => equityDeltaSeries({ period, offset, history, change, entries, bots, now: serviceNow() }),
    [period, offset, history, change, entries, bots],
  );

  // Either can be null on its own. Without an amount there is no arrow, and without a return the
  // brackets are left out.
  const [amount, roi] = [numberOrNull(change.amount), numberOrNull(change.roi)];
  // Zero counts as a gain and gets `bull` with ▲. The amount is written without its sign, so arrow
  // and tone have to carry it.
  const tone = amount === null ? 'quiet' : amount >= 0 ? 'bull' : 'bear';
  const name = t(TITLES[period]);
  return (
    <Panel span={3} aria-label={name}>
      <PanelHead
        title={name}
        end={
          <span className={TONE_CLASSES[tone]}>
            {amount !== null && <i className={amount >= 0 ? 'gl' : 'gl v'}>{amount >= 0 ? '▲' : '▼'}</i>}{' '}
            <Figure className="lg b" text={amount === null ? null : `$${fixed2(Math.abs(amount))}`} />{' '}
            {roi !== null && <Figure text={`(${roi >= 0 ? '+' : ''}${fixed2(roi)}%)`} />}
          </span>
        }
      >
        <InfoBadge text={t('journal.card.equityDeltaAttribTip')} about={name} />
      </PanelHead>
      <div className="body">
        <Curve values={isPending ? [] : series} height={88} tone={tone} label={name} fromZero smooth dots="last" />
        {summary.isError && <span className="mu sm">{t('journal.card.equity24hError')}</span>}
      </div>
    </Panel>
  );
}
