/*
 * Shows the trades of a period as a table with chip filters, a choice of columns, a CSV export and
 * the net result. The entries come from the caller; the chips narrow them to `shown`, on which the
 * table, the count and the net result all rest. The chosen columns live in a store outside the
 * card, while the card itself remembers only the key of the opened trade. That key opens a detail
 * row in the table or, on phones, a sheet.
 */
import { Download } from 'lucide-react';
import { useCallback, useMemo, useState } from 'react';
import { useStore } from 'zustand';
import { ResultFigure } from '#blocks/prices/ResultFigure';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { askAnew } from '#core/query/askAnew';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import { type DatedTrade, isClosed } from '#journal/figures/DatedTrade';
import type { JournalPeriod } from '#journal/figures/days';
import type { JournalLens } from '#journal/figures/lens';
import type { DayText } from '#records/units';
import { Button } from '#ui/Button';
import { Chips } from '#ui/Chips';
import { ColumnTable } from '#ui/ColumnTable';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { useChipFilter } from '#ui/useChipFilter';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { ColumnPicker } from './ColumnPicker';
import { chooseColumns, chosenColumns } from './chosenColumns';
import { exportJournalMutation } from './exportJournal';
import { JournalTradeDetail } from './JournalTradeDetail';
import { LensChip } from './LensChip';
import { NoTrades } from './NoTrades';
import { TradeSheet } from './TradeSheet';
import { tradeLogColumns } from './tradeLogColumns';
import { useResultBesidePair } from './useResultBesidePair';
import './tradeLog.css';

interface TradeLogCardProps {
  /** Oldest first, as `datedLog` returns them. */
  readonly entries: readonly DatedTrade[];
  /**
   * Together with `isError` it matters to the figures only while there are no entries.
   */
  readonly isLoading: boolean;
  readonly isError?: boolean;
  /** Whether everything in the period was closed by grid and DCA bots. */
  readonly isOfBots: boolean;
  readonly onNav?: NavigateTab;
  /** Any day of the period to export. Without it there is no export button. */
  readonly exportDate?: DayText;
  readonly exportPeriod?: JournalPeriod;
  /**
   * Lens that the caller has already applied to `entries`; the card just shows it as a chip.
   */
  readonly activeLens?: JournalLens | null;
  readonly onClearLens?: () => void;
  readonly onSetLens?: (lens: JournalLens) => void;
}

/**
 * Trades without an id are told apart by their own time and pair. The time is that of the trade,
 * not the entry's `time`, which can be written differently.
 */
const keyOf = ({ trade: { id, time, pair } }: DatedTrade) => id || `${time} ${pair}`;
const openLabel = ({ trade, time }: DatedTrade) => translate('journal.log.details', { pair: trade.pair, time });
const NEWEST_FIRST = { id: 'time', isDescending: true };

/**
 * The entries arrive as a prop, so a retry has to reach their query through its key.
 */
const refetchLog = () => askAnew(['journal', 'log']);

/**
 * Open trades and closed ones without a result add 0. Closed trades of 12 and null beside an open
 * one of 5 give 12.
 */
const netOf = (entries: readonly DatedTrade[]) =>
  entries.reduce((sum, entry) => sum + (isClosed(entry) ? (entry.trade.pnl ?? 0) : 0), 0);

/** Trades of a period. Each row opens its details and review. */
export function TradeLogCard(props: TradeLogCardProps) {
  const { entries, isLoading, isError = false, isOfBots, onNav, exportDate, exportPeriod = 'daily' } = props;
  const { activeLens, onClearLens, onSetLens } = props;
  const t = useTranslate();
  const isPhone = usePhoneWidth();
  // The picker gets these ids and the table gets `shownIds`. Handing the rearranged list to the
  // picker would store that arrangement as the user's choice at the next change.
  const { ids: columnIds } = useStore(chosenColumns);
  const shownIds = useResultBesidePair(columnIds);
  // A single key, so opening one trade closes the one before.
  const [openKey, setOpenKey] = useState<string | null>(null);
  const exporting = useServiceMutation(exportJournalMutation);
  // Built again only when `onNav` changes, so a caller should pass a stable function.
  const columns = useMemo(() => tradeLogColumns(onNav), [onNav]);
  // A trade with an R of 0 or without one fits neither of the two R filters. Wins and losses go by
  // the recorded outcome instead, so the two pairs of filters need not agree.
  const { shown, filter } = useChipFilter<DatedTrade, string>(
    entries,
    [
      { value: 'all', label: t('journal.log.filterAll'), fits: () => true },
      { value: 'wins', label: t('journal.log.filterWins'), fits: ({ trade }) => trade.outcome === 'win' },
      { value: 'losses', label: t('journal.log.filterLosses'), fits: ({ trade }) => trade.outcome === 'loss' },
      { value: 'rplus', label: t('journal.log.filterRPlus'), fits: ({ trade }) => (trade.r_multiple ?? 0) > 0 },
      { value: 'rminus', label: t('journal.log.filterRMinus'), fits: ({ trade }) => (trade.r_multiple ?? 0) < 0 },
    ],
    { keepsEmpty: true },
  );
  // No entries while loading or after a failure doesn't mean there were no trades. The net result
  // is then null and the table gets undefined items instead of an empty list. Entries that are
  // already there stay visible during a refetch or after an error.
  const isUnknown = entries.length === 0 && (isLoading || isError);
  // Works from the previous key inside the updater, so the callback needs no dependencies and
  // stays the same between renders.
  const toggle = useCallback(
    (entry: DatedTrade) => setOpenKey((key) => (key === keyOf(entry) ? null : keyOf(entry))),
    [],
  );
  // On phones the sheet below the table shows the details, so the row must not show them too.
  const detailOf = useCallback(
    ({ trade }: DatedTrade) => (isPhone ? null : <JournalTradeDetail trade={trade} onSetLens={onSetLens} />),
    [isPhone, onSetLens],
  );
  // Looked up among the filtered trades, so a filter that hides the opened one also closes its
  // sheet. The key is kept, and the trade is open again once the filter lets it through.
  const opened = openKey === null ? undefined : shown.find((entry) => keyOf(entry) === openKey);

  return (
    <Panel span={8} className="trade-log" aria-label={t('journal.log.title')}>
      <PanelHead
        title={t('journal.log.title')}
        end={
          <>
            <ColumnPicker shown={columnIds} onChange={chooseColumns} />
            {exportDate && (
              <Button
                look="quiet"
                size="sm"
                icon={Download}
                title={t('journal.log.exportTitle')}
                busy={exporting.pending}
                onClick={() => exporting.run({ period: exportPeriod, date: exportDate })}
              >
                {t('journal.log.exportCsv')}
              </Button>
            )}
            <span className="lab">
              {t('journal.kpi.netPnl')} · <ResultFigure amount={isUnknown ? null : netOf(shown)} className="b" />
            </span>
          </>
        }
      >
        <span className="cnt n">{t('journal.log.entriesCount', { shown: shown.length, total: entries.length })}</span>
        {activeLens && <LensChip lens={activeLens} onClear={onClearLens} />}
        <Chips label={t('journal.log.filter')} {...filter} />
      </PanelHead>
      <ColumnTable
        label={t('journal.log.table')}
        columns={columns}
        shown={shownIds}
        items={isUnknown ? undefined : shown}
        keyOf={keyOf}
        request={{ isError, isFetching: isLoading, refetch: refetchLog }}
        loading={t('journal.log.loading')}
        failed={t('journal.summaryLoadError')}
        expected={4}
        empty={entries.length === 0 ? <NoTrades isOfBots={isOfBots} /> : undefined}
        sorted={NEWEST_FIRST}
        openLabel={openLabel}
        onOpen={toggle}
        openKey={openKey}
        detail={detailOf}
      />
      {isPhone && <TradeSheet entry={opened} onClose={() => setOpenKey(null)} onSetLens={onSetLens} />}
    </Panel>
  );
}
