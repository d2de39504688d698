import type { DatedTrade } from '#journal/figures/DatedTrade';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';

interface RMultipleHistogramProps {
  readonly entries: readonly DatedTrade[];
}

/** How many trades ended with which multiple of their risk. */
export function RMultipleHistogram({ entries }: RMultipleHistogramProps) {
  return (
    <Panel span={2}>
      <PanelHead title="R" count={entries.length} />
    </Panel>
  );
}
