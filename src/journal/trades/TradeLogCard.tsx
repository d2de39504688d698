import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import type { JournalPeriod } from '#journal/figures/days';
import type { JournalLens } from '#journal/figures/lens';
import type { DayText } from '#records/units';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';

interface TradeLogCardProps {
  /** Oldest first, as `datedLog` gives them. */
  readonly entries: readonly DatedTrade[];
  readonly isLoading: boolean;
  readonly isError?: boolean;
  readonly onNav?: NavigateTab;
  /** Without it there is nothing to export. */
  readonly exportDate?: DayText;
  readonly exportPeriod?: JournalPeriod;
  readonly activeLens?: JournalLens | null;
  readonly onClearLens?: () => void;
  readonly onSetLens?: (lens: JournalLens) => void;
}

/** The trades of a period. */
export function TradeLogCard({ entries }: TradeLogCardProps) {
  return (
    <Panel span={8}>
      <PanelHead title="Trade log" count={entries.length} />
    </Panel>
  );
}
