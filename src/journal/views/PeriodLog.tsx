import { memo, useDeferredValue } from 'react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import type { JournalPeriod } from '#journal/figures/days';
import { TradeLogCard } from '#journal/trades/TradeLogCard';
import type { DayText } from '#records/units';
import type { LensChoice } from './useLens';
import type { PeriodData } from './usePeriodData';

const Log = memo(TradeLogCard);

interface PeriodLogProps {
  readonly period: JournalPeriod;
  readonly date: DayText;
  /** Those that are left when all filters are through. */
  readonly entries: readonly DatedTrade[];
  readonly request: PeriodData['log'];
  readonly choice: LensChoice;
  readonly onNav: NavigateTab;
}

/** The trades of a period. There may be thousands, so they follow a moment after what stands above them. */
export function PeriodLog({ period, date, entries, request, choice, onNav }: PeriodLogProps) {
  return (
    <Log
      entries={useDeferredValue(entries)}
      isLoading={request.isLoading}
      isError={request.isError}
      onNav={onNav}
      exportDate={date}
      exportPeriod={period}
      activeLens={useDeferredValue(choice.lens)}
      onClearLens={choice.clearLens}
      onSetLens={choice.pickLens}
    />
  );
}
