/*
 * Lays out the settings of a new bot and spreads one `DcaPlan` over the fields. Nothing is stored
 * here: each part gets its values from the plan and sends changes through the same `act`, after
 * which a new plan has to come in from the caller. The plan holds derived figures too, such as the
 * funded ladder, the risk and the limits, so warnings and fields in one render belong to the same
 * settings. Whether averaging orders are enabled decides which parts appear.
 */
import type { DcaPlan } from '#engines/bots/dcaPlan';
import { keepsBuying } from '#engines/bots/dcaSchedule';
import { AfterPainting } from '#ui/AfterPainting';
import { Brakes } from './Brakes';
import { CapitalBudget } from './CapitalBudget';
import { DirectionChoice } from './DirectionChoice';
import type { DcaAct } from './dcaForm';
import { ExitOptions } from './ExitOptions';
import { PairChoice } from './Market';
import { PresetRow } from './PresetRow';
import { RiskNote } from './RiskNote';
import { ScheduleCard } from './ScheduleCard';
import { AmountField, CountField, LeverageSlider, TakeProfitField } from './Sizes';
import { Spacing } from './Spacing';

interface NewBotFormProps {
  /**
   * Holds three sizes that aren't interchangeable here: `amount` is what the amount field edits,
   * `perBuy` goes to the spacing, and `largestBuy` is what the risk note and the capital budget
   * reckon with.
   */
  readonly plan: DcaPlan;
  readonly act: DcaAct;
  /** Whether the pair is chosen here. */
  readonly hasPairChoice: boolean;
}

/** All settings of a new bot except its entry filters. */
export function NewBotForm({ plan, act, hasPairChoice }: NewBotFormProps) {
  // `funded` may be null; the capital is then passed as null and `hasRows` as false. The count
  // field gets null when averaging is off, and 5 when it is on but `soCount` is null.
  const { direction, amount, perBuy, effLev, soEnabled, soCount, funded, risk, limits } = plan;
  // `Spacing` and `ExitOptions` take turns in one place: the first needs averaging orders, the
  // second appears without them. `CapitalBudget` is left out when `keepsBuying` is false for the
  // schedule.
  return (
    <div className="dca-form">
      {hasPairChoice && (
        <div className="dca-pair">
          <PairChoice pair={plan.pair} exchange={plan.exchange} act={act} />
        </div>
      )}
      <DirectionChoice direction={direction} act={act} />
      <PresetRow cardId={plan.cardId} capital={funded?.modalMax ?? null} act={act} />
      <section className="part duo">
        <AmountField
          amount={amount}
          limits={limits}
          monthly={plan.monthly}
          leverage={effLev}
          direction={direction}
          act={act}
        />
        <LeverageSlider leverage={effLev} act={act} />
        <CountField count={soEnabled ? (soCount ?? 5) : null} direction={direction} act={act} />
        <TakeProfitField takeProfit={plan.takeProfit} direction={direction} act={act} />
      </section>
      <RiskNote
        amount={plan.largestBuy}
        leverage={effLev}
        direction={direction}
        capital={funded?.modalMax ?? null}
        hasRows={(funded?.rows.length ?? 0) > 0}
        risk={risk}
      />
      {soEnabled ? (
        <Spacing spacing={plan.spacing} amount={perBuy} direction={direction} act={act} />
      ) : (
        <ExitOptions mode={plan.exitMode} value={plan.exitValue} act={act} />
      )}
      <Brakes
        brakes={plan.brakes}
        stopLoss={plan.stopLoss}
        direction={direction}
        balance={limits.balance}
        mostLock={limits.mostLock}
        avgFullDdPct={risk.stop ? Number(risk.stop.needPct) : null}
        worstLossUsd={risk.worstLossUsd}
        act={act}
      />
      {keepsBuying(plan.schedule) && (
        <CapitalBudget capLock={plan.brakes.capLock} amount={plan.largestBuy} hasLadder={soEnabled} />
      )}
      <AfterPainting>
        <ScheduleCard
          schedule={plan.schedule}
          direction={direction}
          hasFilters={plan.filters.chosen.length > 0}
          act={act}
        />
      </AfterPainting>
    </div>
  );
}
