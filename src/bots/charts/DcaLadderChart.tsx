import type { FillMarker } from '#chart/ChartCardProps';
import type { FilterOverlays } from '#engines/bots/filterOverlays';
import type { TimeframeCode } from '#records/units';
import { BotChart } from './BotChart';
import type { LadderRung } from './LadderRung';

export interface DcaLadderChartProps {
  /** The chart brings its own candles, live ones and older pages. */
  readonly symbol: string;
  readonly exchange: string;
  readonly tf: TimeframeCode;
  readonly markers?: readonly FillMarker[];
  readonly avgEntry?: number | null;
  readonly tpPrice?: number | null;
  readonly slPrice?: number | null;
  /** Of the open deal. */
  readonly ladder?: readonly LadderRung[];
  readonly currentPrice?: number | null;
  readonly liqPrice?: number | null;
  /** What the bot would do, as long as no deal is open. */
  readonly pendingLadder?: readonly LadderRung[];
  readonly pendingTp?: number | null;
  /** `filterOverlays(bot)`. The chart finds their zones and levels itself. */
  readonly filters?: FilterOverlays;
  /** Of the prices, in px: panes of oscillators come on top. */
  readonly height?: number;
}

/** A running DCA bot on its pair's candles. */
export function DcaLadderChart({ symbol, exchange, tf, filters, height = 320 }: DcaLadderChartProps) {
  return <BotChart symbol={symbol} exchange={exchange} tf={tf} isPlain height={height} lines={[]} filters={filters} />;
}
