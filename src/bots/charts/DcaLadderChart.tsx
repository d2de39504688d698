import { useMemo } from 'react';
import { isPositive } from '#base/isPositive';
import { pricedLine } from '#chart/lines/pricedLine';
import { TF_TO_CODE, tfOfCode } from '#charting/chartTimeframes';
import type { PriceLine } from '#charting/PriceLines';
import type { DcaBot } from '#engines/bots/DcaBot';
import { stopLossFrom, takeProfitFrom } from '#engines/bots/dcaLevels';
import type { FilterOverlays } from '#engines/bots/filterOverlays';
import type { BotEvent } from '#records/bots';
import { BotChart } from './BotChart';
import { dcaMarks } from './dcaMarks';

/** Averaging order of a DCA bot. */
export interface LadderRung {
  readonly price: number;
  readonly label: string;
  /** Whether the order has been placed or filled. */
  readonly filled: boolean;
}

interface DcaLadderChartProps {
  readonly bot: DcaBot;
  /** Log of the bot. */
  readonly events: readonly BotEvent[] | undefined;
  readonly currentPrice?: number | null;
  readonly liqPrice?: number | null;
  /** Planned take profit, while no deal is open. */
  readonly pendingTp?: number | null;
  /** Averaging orders of the open deal. */
  readonly ladder?: readonly LadderRung[];
  /** Planned averaging orders, while no deal is open. */
  readonly pendingLadder?: readonly LadderRung[];
  /** `filterOverlays(bot)`. The chart loads their zones and levels itself. */
  readonly filters?: FilterOverlays;
  /** Height of the price pane in px. Each oscillator adds a pane below it. */
  readonly height?: number;
}

type Look = Omit<PriceLine, 'key' | 'price'>;

const LOOKS = {
  avgEntry: { color: '#f5a623', width: 2, title: 'avg' },
  tpPrice: { color: '#16c784', width: 2, dash: 'dashed', title: 'TP' },
  slPrice: { color: '#ea3943', width: 2, dash: 'dashed', title: 'SL' },
  currentPrice: { color: '#b0b4bd', title: 'now' },
  liqPrice: { color: '#f5a623', dash: 'dashed', title: 'LIQ≈' },
  pendingTp: { color: '#16c784cc', width: 2, dash: 'dashed', title: 'TP', hasLabel: false },
} as const satisfies Readonly<Record<string, Look>>;
const FILLED: Look = { color: '#8b7cf680', dash: 'dotted', hasLabel: false };
const WAITING: Look = { color: '#8b7cf6', dash: 'dashed', hasLabel: false };
const PLANNED: Look = { color: '#8b7cf6cc', width: 2, dash: 'dashed', hasLabel: false };

const NO_RUNGS: readonly LadderRung[] = [];

/** Prices and fills of a running DCA bot, on the candles of its pair. */
export function DcaLadderChart(props: DcaLadderChartProps) {
  const { bot, events, ladder = NO_RUNGS, pendingLadder = NO_RUNGS, filters, height = 320 } = props;
  const { currentPrice, liqPrice, pendingTp } = props;
  const { pair, exchange, direction, avgEntry, signalFilterTf } = bot;
  const [tpPrice, slPrice] = [takeProfitFrom(bot, avgEntry), stopLossFrom(bot, avgEntry)];
  const lines = useMemo(
    () => [
      ...pricedLine('avg', avgEntry, LOOKS.avgEntry),
      ...pricedLine('tp', tpPrice, LOOKS.tpPrice),
      ...pricedLine('sl', slPrice, LOOKS.slPrice),
      ...ladder.flatMap(({ price, label, filled }, index) =>
        pricedLine(`rung${index}`, price, { ...(filled ? FILLED : WAITING), title: label }),
      ),
      ...pricedLine('now', currentPrice, LOOKS.currentPrice),
      ...pricedLine('pendingTp', pendingTp, LOOKS.pendingTp),
      ...pendingLadder.flatMap(({ price, label }, index) =>
        pricedLine(`pending${index}`, price, { ...PLANNED, title: label }),
      ),
    ],
    [avgEntry, tpPrice, slPrice, ladder, currentPrice, pendingTp, pendingLadder],
  );
  const inSight = useMemo(() => lines.map(({ price }) => price), [lines]);
  // Not in `inSight`: the liquidation price may be so far away that scaling to it would flatten the candles.
  const all = useMemo(() => [...lines, ...pricedLine('liq', liqPrice, LOOKS.liqPrice)], [lines, liqPrice]);
  const marks = useMemo(() => dcaMarks(events ?? [], direction), [events, direction]);
  return (
    <BotChart
      symbol={pair}
      exchange={exchange}
      tf={TF_TO_CODE[tfOfCode(signalFilterTf) ?? '4h']}
      isPlain
      name="DCA live chart"
      height={height}
      lines={all}
      hasPriceLine={isPositive(currentPrice)}
      marks={marks}
      inSight={inSight}
      isFittedOnce
      filters={filters}
    />
  );
}
