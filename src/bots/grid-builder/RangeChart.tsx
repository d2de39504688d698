/*
 * Draws the grid's levels and guide prices on the pair's chart and turns a drag of an outer level
 * into a new bound. Levels and guides come in as props, and a drag goes out through `act`, so the
 * line's lasting position depends on the plan that the parent passes next. The chart mounts inside
 * AfterPainting, whose placeholder gets the same height. Objects and callbacks for the chart are
 * memoized to keep their identity between renders.
 */
import { memo, useCallback, useMemo } from 'react';
import { ChartCardLoader } from '#chart/ChartCardLoader';
import type { ExtraPriceLine } from '#chart/ChartCardProps';
import { ChartLoadingPlaceholder } from '#chart/ChartLoadingPlaceholder';
import type { ChartTimeframe } from '#charting/chartTimeframes';
import { toPairView } from '#core/format/pairView';
import { gridActs } from '#engines/bots/gridActs';
import type { GridGuide } from '#engines/bots/gridGuides';
import type { GridPlan } from '#engines/bots/gridPlan';
import { tidyPrice } from '#engines/bots/gridRange';
import { AfterPainting } from '#ui/AfterPainting';
import type { GridAct } from './gridBuilderForm';

const RED = '#ef4444';
const AMBER = '#f59e0b';

/**
 * The mapped type demands an entry for each role, so a new role fails to compile until it has a
 * look. In guideLines the title from `side` is spread last and replaces the one given here: a stop
 * with side `x` reads `SL x` instead of `SL`.
 */
const LOOKS: { readonly [Role in GridGuide['role']]: Omit<ExtraPriceLine, 'price'> } = {
  stop: { color: RED, title: 'SL', axisLabel: true },
  trailing: { color: AMBER },
  floor: { color: RED, width: 2, dashed: false, title: 'FLOOR', axisLabel: true },
  liquidation: { color: RED, title: 'LIQ≈', axisLabel: true },
};

/** Chart lines for the prices besides a grid's levels. */
const guideLines = (guides: readonly GridGuide[]): readonly ExtraPriceLine[] =>
  guides.map(({ price, role, side }) => ({ ...LOOKS[role], price, ...(side && { title: `SL ${side}` }) }));

interface RangeChartProps {
  readonly symbol: string;
  readonly exchange: string;
  readonly levels: readonly number[];
  readonly guides: GridPlan['guides'];
  readonly act: GridAct;
  readonly height: number;
  /** Timeframe of the grid, if the chart starts with it. Without it the chart keeps its own timeframe and menus. */
  readonly tf?: ChartTimeframe;
  readonly onTfChange?: (timeframe: ChartTimeframe) => void;
}

/** Chart of the pair with the grid's levels. The two outer ones can be dragged. */
export const RangeChart = memo(function RangeChart(props: RangeChartProps) {
  // `tf` also decides whether the chart is embedded: PairRange passes one, StructurePart doesn't.
  const { symbol, exchange, levels, guides, act, height, tf, onTfChange } = props;
  // `exchange` is spread after the pair view, so it wins over any exchange that the view holds.
  const pair = useMemo(
    () => ({ ...toPairView({ symbol, current_price: null, change_24h_pct: null }), exchange }),
    [symbol, exchange],
  );
  const lines = useMemo(() => guideLines(guides), [guides]);
  // The dragged price passes through tidyPrice first, so the bound isn't set to the raw price
  // under the pointer.
  const drag = useCallback(
    (which: 'low' | 'high', price: number) => act(gridActs.setBound(which, tidyPrice(price))),
    [act],
  );
  return (
    <AfterPainting before={<ChartLoadingPlaceholder height={height} />}>
      <ChartCardLoader
        pair={pair}
        height={height}
        embedded={tf !== undefined}
        slotId="form"
        initialTf={tf}
        onTfChange={onTfChange}
        showPositions={false}
        showLiquidations={false}
        showDrawings={false}
        gridLevels={levels}
        extraPriceLines={lines}
        onGridBoundaryDrag={drag}
      />
    </AfterPainting>
  );
});
