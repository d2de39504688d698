/*
 * Offers chips that narrow the history by outcome, source and exchange. The choices for source and
 * exchange are gathered from the trades themselves. A press writes to the shared filter store, and
 * the new selection returns through the `filter` prop.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { JournalTrade } from '#records/journal';
import { ChipRow } from '#ui/ChipRow';
import { Chips } from '#ui/Chips';
import { ALL, type HistoryFilter, historyFilterStore } from './historyFilterStore';

interface HistoryFiltersProps {
  /**
   * Must be the trades before filtering. From the filtered ones, choosing an exchange would leave
   * a single value, and the chips would vanish with no way back to all.
   */
  readonly trades: readonly JournalTrade[];
  readonly filter: HistoryFilter;
}

/** Values to choose from: those that occur in the trades. */
const valuesOf = (trades: readonly JournalTrade[], field: 'source' | 'exchange') => [
  ...new Set(trades.flatMap((trade) => trade[field] || [])),
];

export function HistoryFilters({ trades, filter }: HistoryFiltersProps) {
  const t = useTranslate();
  // Returns false, which draws nothing, if there are fewer than two values: trades from one
  // exchange leave nothing to choose. Two exchanges give three chips, with the one for all in
  // front.
  const own = (field: 'source' | 'exchange', label: string, all: string) => {
    const values = valuesOf(trades, field);
    return (
      values.length > 1 && (
        <Chips
          label={label}
          chips={[{ value: ALL, label: all }, ...values.map((value) => ({ value, label: value }))]}
          value={filter[field]}
          onChange={(value) => historyFilterStore.setState({ [field]: value })}
        />
      )
    );
  };
  // The outcomes are fixed, so their chips are there even if no trade was lost. Each press sets
  // one field, and the store merges it with the other two.
  return (
    <ChipRow>
      <Chips
        label={t('positionsCard.colOutcome')}
        chips={[
          { value: ALL, label: t('positionsCard.filterAll') },
          { value: 'win', label: t('positionsCard.filterWin') },
          { value: 'loss', label: t('positionsCard.filterLoss') },
        ]}
        value={filter.outcome}
        onChange={(outcome) => historyFilterStore.setState({ outcome })}
      />
      {own('source', t('positionsCard.colSource'), t('positionsCard.filterSrcAll'))}
      {own('exchange', t('positionsCard.kvExchange'), t('positionsCard.filterExcAll'))}
    </ChipRow>
  );
}
