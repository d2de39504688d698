/*
 * Places two equity charts side by side, both fed with the same trades and bots: the equity change
 * of the period, and the curve per trade. For a single day, the second gets a badge with an
 * explanation.
 */
import { memo } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { EquityDeltaCard } from '#journal/charts/EquityDeltaCard';
import { TradeEquityCurve } from '#journal/charts/TradeEquityCurve';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import type { JournalPeriod } from '#journal/figures/days';
import type { JournalBot } from '#records/journal';
import type { DayText } from '#records/units';
import { InfoBadge } from '#ui/InfoBadge';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';

interface EquityCurvesProps {
  readonly period: JournalPeriod;
  readonly date: DayText;
  /** All trades of the period, unfiltered: the equity belongs to the whole account. */
  readonly entries: readonly DatedTrade[];
  readonly bots: readonly JournalBot[];
}

/**
 * Renders again only when one of the four props changes by identity, so entries and bots should
 * keep the same arrays between renders; a fresh but equal array redraws both charts.
 */
export const EquityCurves = memo(function EquityCurves({ period, date, entries, bots }: EquityCurvesProps) {
  const t = useTranslate();
  const title = t('journal.card.equityCurvePerTrade');
  return (
    <>
      <EquityDeltaCard period={period} date={date} entries={entries} bots={bots} />
      <Panel span={3}>
        <PanelHead title={title}>
          {period === 'daily' && <InfoBadge text={t('journal.card.equityIntradayTip')} about={title} />}
        </PanelHead>
        <div className="body">
          <TradeEquityCurve entries={entries} bots={bots} />
        </div>
      </Panel>
    </>
  );
});
