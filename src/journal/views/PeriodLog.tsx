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
  /** Trades that pass all filters. */
  readonly entries: readonly DatedTrade[];
  readonly data: PeriodData;
  readonly choice: LensChoice;
  readonly onNav: NavigateTab;
}

/** Trade log of a period. It may have thousands of rows, so it is rendered after the panels above. */
export function PeriodLog({ period, date, entries, data, choice, onNav }: PeriodLogProps) {
  return (
    <Log
      entries={useDeferredValue(entries)}
      isLoading={data.log.isLoading}
      isError={data.log.isError}
      isOfBots={data.isOfBots}
      onNav={onNav}
      exportDate={date}
      exportPeriod={period}
      activeLens={useDeferredValue(choice.lens)}
      onClearLens={choice.clearLens}
      onSetLens={choice.pickLens}
    />
  );
}
