/*
 * Shows the planned lite bot on the market: a price chart with the plan's levels, and the ladder
 * table below it. Both read from the same plan, so they change together when a setting does.
 */
import { useMemo } from 'react';
import { useChartHeight } from '#bots/builder/useChartHeight';
import { DcaBuilderChart } from '#bots/charts/DcaBuilderChart';
import { LadderTable } from '#bots/dca-builder/LadderTable';
import { PairChoice } from '#bots/dca-builder/Market';
import type { DcaLitePlan } from '#engines/bots/dcaLitePlan';
import type { LiteAct } from './liteForm';

interface LiteMarketProps {
  readonly plan: DcaLitePlan;
  readonly act: LiteAct;
  readonly hasPairChoice: boolean;
}

/** Chart of the pair with the planned orders, and their figures below. */
export function LiteMarket({ plan, act, hasPairChoice }: LiteMarketProps) {
  // A lite plan has a single ladder. The table gets it both as the full and as the funded one, so
  // no order falls outside the funded part.
  const { settings, ladder, risk, price, levels } = plan;
  const { pair, exchange, direction } = settings;
  // Memoized so that the chart gets the same header element until the pair, the exchange or the
  // right to choose changes.
  const header = useMemo(
    () => (hasPairChoice ? <PairChoice pair={pair} exchange={exchange} act={act} /> : <b>{pair}</b>),
    [hasPairChoice, pair, exchange, act],
  );
  return (
    <div className="dca-market">
      <DcaBuilderChart
        symbol={pair}
        exchange={exchange}
        levels={levels}
        direction={direction}
        height={useChartHeight()}
        headerSlot={header}
      />
      <LadderTable
        full={ladder}
        funded={ladder}
        risk={risk}
        price={price}
        direction={direction}
        effLev={settings.leverage}
        takeProfit={settings.takeProfitPct}
        count={settings.soCount}
      />
    </div>
  );
}
