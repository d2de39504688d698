/*
 * Lays out the inputs for leverage, grid count, spacing and capital, with the notes that depend on
 * them. The numbers that several parts share are worked out once here, so the parts agree with
 * each other. The input fields get the plan's form values, while the parts that calculate get
 * plain numbers; edits go out through `act`.
 */
import { leverageOf, plain } from '#engines/bots/gridForm';
import type { GridPlan } from '#engines/bots/gridPlan';
import { CapitalPart } from './CapitalPart';
import { CountDial } from './CountDial';
import type { GridAct } from './gridBuilderForm';
import { LeverageDial } from './LeverageDial';
import { LeverageRisk } from './LeverageRisk';
import { SizeNotes } from './SizeNotes';
import { SpacingRow } from './SpacingRow';

interface SizePartsProps {
  readonly plan: GridPlan;
  readonly market: string;
  readonly act: GridAct;
}

/** Fields for leverage, number of grids and capital. */
export function SizeParts({ plan, market, act }: SizePartsProps) {
  const { exchange, pair, bounds, settings, faults, sizing } = plan;
  // `count` is the number of grids in force. SizeNotes compares two others: the one that the
  // preset card wants and the automatic one.
  const [low, high, count] = [plain(bounds.low), plain(bounds.high), plain(plan.gridCount)];
  const capital = plain(settings.capital);
  // Decides whether the leverage risk is shown, which needs more than 1. The dial gets the setting
  // itself instead.
  const leverage = leverageOf(settings);
  // The position that the capital controls: 200 at leverage 5 gives 1000. The dial and the size
  // notes both show this number.
  const notional = capital * leverage;
  return (
    <>
      <section className="part stack">
        <div className="duo">
          <LeverageDial leverage={settings.leverage} notional={notional} fault={faults.leverage} act={act} />
          <CountDial gridCount={plan.gridCount} fault={faults.gridCount} act={act} />
        </div>
        {leverage > 1 && (
          <LeverageRisk
            leverage={leverage}
            capital={capital}
            price={plan.price}
            liquidation={plan.liquidation}
            trailsDown={settings.trailingDown > 0}
          />
        )}
        <SpacingRow low={low} high={high} count={count} spacing={settings.spacing} act={act} />
      </section>
      <section className="part stack">
        <CapitalPart
          capital={settings.capital}
          perLevel={sizing.perLevel}
          fault={faults.capital}
          available={plan.available}
          balance={plan.balance}
          market={market}
          act={act}
        />
        <SizeNotes
          notional={notional}
          count={count}
          sizing={sizing}
          exchange={exchange}
          symbol={pair}
          wanted={plan.card.gridsN}
          automaticCount={plan.automaticCount}
          isCountAutomatic={plan.isCountAutomatic}
        />
      </section>
    </>
  );
}
