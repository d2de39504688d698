import { useChartHeight } from '#bots/builder/useChartHeight';
import { ChartLoadingPlaceholder } from '#chart/ChartLoadingPlaceholder';
import type { DcaPlan } from '#engines/bots/dcaPlan';
import { AfterPainting } from '#ui/AfterPainting';
import type { DcaAct } from './dcaForm';
import { LadderTable } from './LadderTable';
import { Market } from './Market';

/** Heights in px of the navigation at the top and the builder's button at the bottom. */
const [ABOVE, BELOW] = [44, 57];

/**
 * Ref for a `sticky` column beside a longer one. The column scrolls with the page until its end is visible, and then
 * stays there, also when its height changes.
 */
function keepEndInSight(column: HTMLElement | null) {
  if (!column) return;
  const place = () => {
    column.style.top = `${Math.min(ABOVE, window.innerHeight - BELOW - column.offsetHeight)}px`;
  };
  const observer = new ResizeObserver(place);
  observer.observe(column);
  window.addEventListener('resize', place);
  return () => {
    observer.disconnect();
    window.removeEventListener('resize', place);
  };
}

interface NewBotMarketProps {
  readonly plan: DcaPlan;
  readonly act: DcaAct;
  /** Whether the pair is chosen here. */
  readonly hasPairChoice: boolean;
}

/** Planned orders of a new bot, on the chart and as a table. */
export function NewBotMarket({ plan, act, hasPairChoice }: NewBotMarketProps) {
  const chartHeight = useChartHeight();
  return (
    <div ref={keepEndInSight} className="dca-market">
      <AfterPainting before={<ChartLoadingPlaceholder height={chartHeight} />}>
        <Market
          pair={plan.pair}
          exchange={plan.exchange}
          act={act}
          levels={plan.levels}
          direction={plan.direction}
          overlays={plan.overlays}
          filterTf={plan.filters.tf}
          hasPairChoice={hasPairChoice}
          height={chartHeight}
        />
        <LadderTable
          full={plan.full}
          funded={plan.funded}
          risk={plan.risk}
          price={plan.price}
          direction={plan.direction}
          effLev={plan.effLev}
          takeProfit={plan.takeProfit}
          count={plan.soCount ?? 0}
        />
      </AfterPainting>
    </div>
  );
}
