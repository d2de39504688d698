/*
 * Lets the user narrow the journal to bot or manual results and shows how many there are of each.
 * The counts combine two queries for the same period and date: the trade log, sorted by entry
 * method, and the bot report with its grid and DCA totals. The chosen filter belongs to the
 * parent, which also hands it to its views, so this row only reports a change.
 */
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { journalBotsQuery, journalLogQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { DayText } from '#records/units';
import { ChipRow } from '#ui/ChipRow';
import { Chips } from '#ui/Chips';
import type { JournalAccountFilter } from './figures/accountFilter';
import type { JournalPeriod } from './figures/days';
import { entryMethodKind } from './figures/entryMethods';
import { SafetyBadge } from './tables/SafetyBadge';

interface AccountFilterRowProps {
  readonly period: JournalPeriod;
  readonly date: DayText;
  readonly acctFilter: JournalAccountFilter;
  readonly setAcctFilter: (filter: JournalAccountFilter) => void;
  readonly onNav: NavigateTab;
}

/** Chips that filter by account, each with its number of trades and bot closings in the period. */
export function AccountFilterRow({ period, date, acctFilter, setAcctFilter, onNav }: AccountFilterRowProps) {
  const t = useTranslate();
  const { data: log } = useServiceQuery(journalLogQuery(period, date));
  const { data: report } = useServiceQuery(journalBotsQuery(period, date));
  const kinds = (log?.entries ?? []).map((trade) => entryMethodKind(trade.entry_method));
  const countOf = (kind: 'auto' | 'manual') => kinds.filter((each) => each === kind).length;
  // Bot closings are added to the trades of the log. With 5 automatic and 3 manual trades, 2 grid
  // and 1 DCA closings, the chips show 11, 8 and 3.
  const units = (report?.totals.grid_count ?? 0) + (report?.totals.dca_count ?? 0);
  // Leaves the count out until both answers are there, because a sum with one part missing would
  // look like a real total.
  const onceKnown = (count: number) => (log && report ? { count } : {});
  return (
    <ChipRow end={<SafetyBadge onNav={onNav} />}>
      <span className="lab">{t('journal.daily.account')}</span>
      <Chips
        label={t('journal.daily.account')}
        chips={[
          { value: 'all', label: t('journal.daily.acctAll'), ...onceKnown(kinds.length + units) },
          { value: 'bot', label: t('journal.daily.acctBot'), ...onceKnown(countOf('auto') + units) },
          { value: 'manual', label: t('journal.daily.acctManual'), ...onceKnown(countOf('manual')) },
        ]}
        value={acctFilter}
        onChange={setAcctFilter}
      />
      {acctFilter !== 'all' && <span className="mu sm">{t('journal.daily.filteredNote')}</span>}
    </ChipRow>
  );
}
