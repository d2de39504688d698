/*
 * Edits a running bot in the full DCA form and sends the result as an update. `usePlan` turns the
 * opened bot into a `plan`, the cards below show parts of that plan, and each change goes back
 * through the shared `act`, so the cards keep no form values here. Two views of the bot are in
 * use: the live `bot` prop for the page head and the refusal, and the frozen `opened` copy for the
 * form and the request. Saving runs the update mutation, and its success closes the page.
 */
import { useState } from 'react';
import { BuilderPage } from '#bots/builder/BuilderPage';
import { usePlan } from '#bots/builder/usePlan';
import { updateDcaBotMutation } from '#core/data/bots/editBot';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { DcaBot } from '#engines/bots/DcaBot';
import { dcaChoicesOf } from '#engines/bots/dcaChoicesOf';
import { dcaUpdateRequest } from '#engines/bots/dcaRequests';
import { useTranslate } from '#i18n/useTranslate';
import { ScreenHead } from '#ui/ScreenHead';
import { Brakes } from './Brakes';
import { CapitalBudget } from './CapitalBudget';
import { DcaFrozenFacts } from './DcaFrozenFacts';
import { DCA_FORM } from './dcaForm';
import { EditedAmount } from './EditedAmount';
import { ExitOptions } from './ExitOptions';
import { FilterEditor } from './FilterEditor';
import { LadderTable } from './LadderTable';
import { LeverageChoice } from './LeverageChoice';
import { PresetRow } from './PresetRow';
import { ScheduleCard } from './ScheduleCard';
import { CountField, TakeProfitField } from './Sizes';
import { Spacing } from './Spacing';
import { useObstacle } from './useObstacle';
import './dcaBuilder.css';

interface DcaEditViewProps {
  /** Current data from the list of bots. */
  readonly bot: DcaBot;
  /**
   * Runs after a successful save and also when the user goes back, so it must not assume that
   * anything was saved.
   */
  readonly onClose: () => void;
}

/** Builder page for an existing bot. The form keeps the values that the bot had when it was opened. */
export function DcaEditView({ bot, onClose }: DcaEditViewProps) {
  const t = useTranslate();
  // The initial value of `useState` counts only on the first render. Later refreshes of the list
  // change `bot` but not `opened`, so they can't overwrite what the user is editing. To edit
  // another bot, the component has to be mounted anew, for example with another key.
  const [opened] = useState(bot);
  // Reads `opened` and not `bot`, so that the starting choices and the request below refer to the
  // same state of the bot.
  const { plan, act } = usePlan(DCA_FORM, () => dcaChoicesOf(opened, 'edit'));
  const { direction, amount, perBuy, effLev, schedule, soEnabled, soCount, filters, funded, risk, limits, brakes } =
    plan;
  const { run, pending } = useServiceMutation(updateDcaBotMutation);
  // Refusals are looked up by the id of the bot, so the one shown here belongs to this bot and not
  // to another one or to a new bot.
  const [refusal] = useRefusal(bot.id, true);

  // `soEnabled` splits the page: with averaging orders there are fields for count, take profit and
  // spacing, without them there are the exit options. A missing `soCount` becomes 1 in the count
  // field but 0 in the ladder table, so the table claims no orders that the plan doesn't have.
  // Without `risk.stop` the brakes get null instead of a percentage, as `Number(undefined)` would
  // give NaN.
  return (
    <BuilderPage
      summary={t('dcaBuilder.editModeFootMeta')}
      refusal={{ error: refusal, fallback: t('dcaBuilder.deployFailed') }}
      exchange={bot.exchange}
      obstacle={useObstacle(plan, act)}
      send={{
        label: t(pending ? 'ui.saving' : 'dcaBuilder.saveChanges'),
        isBusy: pending,
        // The request pairs the plan with `opened`, the bot from which the form was filled.
        // `onClose` is handed over as the success callback, so a failed save doesn't close the
        // page and the entries stay for another try.
        run: () => run({ bot: opened, change: dcaUpdateRequest(plan) }, { onSuccess: onClose }),
      }}
    >
      <ScreenHead
        title={t('dcaBuilder.editTitle')}
        detail={<span className="n">{`${bot.pair} · ${bot.status} · ${bot.id}`}</span>}
        onBack={onClose}
      />
      <div className="build edited">
        <div className="dca-form">
          <section className="part">
            <h2 className="m">{t('dcaBuilder.editScheduleAmountHeading')}</h2>
            <p className="hint">{t('dcaBuilder.editRuntimeLead')}</p>
            <DcaFrozenFacts bot={opened} exchange={plan.exchange} />
          </section>
          <PresetRow cardId={plan.cardId} capital={funded?.modalMax ?? null} act={act} />
          <section className="part duo">
            <EditedAmount amount={amount} minBuy={limits.minBuy} pair={bot.pair} direction={direction} act={act} />
            <LeverageChoice
              leverage={plan.leverage}
              amount={plan.largestBuy}
              direction={direction}
              liqPct={risk.liqPct}
              liqPrice={risk.liqPrice}
              act={act}
            />
            {soEnabled && (
              <>
                <CountField count={soCount ?? 1} direction={direction} act={act} />
                <TakeProfitField takeProfit={plan.takeProfit} direction={direction} act={act} />
              </>
            )}
          </section>
          {soEnabled && <Spacing spacing={plan.spacing} amount={perBuy} direction={direction} act={act} />}
          <LadderTable
            full={plan.full}
            funded={funded}
            risk={risk}
            price={plan.price}
            direction={direction}
            effLev={effLev}
            takeProfit={plan.takeProfit}
            count={soCount ?? 0}
          />
        </div>
        <div className="dca-form">
          <ScheduleCard
            schedule={schedule}
            direction={direction}
            hasFilters={filters.chosen.length > 0}
            isEdited
            act={act}
          />
          {!soEnabled && <ExitOptions mode={plan.exitMode} value={plan.exitValue} act={act} />}
          <Brakes
            brakes={brakes}
            stopLoss={plan.stopLoss}
            direction={direction}
            balance={limits.balance}
            mostLock={null}
            avgFullDdPct={risk.stop ? Number(risk.stop.needPct) : null}
            worstLossUsd={risk.worstLossUsd}
            act={act}
          />
          <CapitalBudget capLock={brakes.capLock} amount={plan.largestBuy} hasLadder={soEnabled} />
        </div>
      </div>
      <FilterEditor filters={filters} isEdited act={act} />
    </BuilderPage>
  );
}
