/*
 * Draws the running result of trades and bot closings as a curve. The series is rebuilt when its
 * inputs change, and its last value decides both the tone and the amount in the label.
 */
import { useMemo } from 'react';
import { formatSignedUsd } from '#core/format/signedUsd';
import { useTranslate } from '#i18n/useTranslate';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import { tradeEquitySeries } from '#journal/figures/tradeEquitySeries';
import type { JournalBot } from '#records/journal';
import { Curve } from '#ui/Curve';

interface TradeEquityCurveProps {
  readonly entries: readonly DatedTrade[];
  readonly bots: readonly JournalBot[];
}

/** Running sum of the results of trades and bot closings. */
export function TradeEquityCurve({ entries, bots }: TradeEquityCurveProps) {
  const t = useTranslate();
  const series = useMemo(() => tradeEquitySeries(entries, bots), [entries, bots]);
  // The end of a running sum is the total. An empty series counts as 0 and so turns `quiet`.
  const last = series.at(-1) ?? 0;
  const tone = last === 0 ? 'quiet' : last > 0 ? 'bull' : 'bear';
  return (
    <Curve
      values={series}
      height={88}
      tone={tone}
      label={`${t('journal.card.equityCurvePerTrade')}: ${formatSignedUsd(last)}`}
      fromZero
      smooth
      dots="last"
    />
  );
}
