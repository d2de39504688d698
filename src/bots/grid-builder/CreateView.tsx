/*
 * Lays out the page on which a new grid bot is configured, checked and deployed. The parts read
 * their values from `plan` and report changes through `act`; the next plan then comes in as a
 * prop, so the page itself holds no form values. Deploying sends the request prepared in
 * `plan.deploy` and closes the page on success. A refusal stays on the page, where it also affects
 * the warnings.
 */
import { useCallback } from 'react';
import { AvailableBalance } from '#bots/builder/AvailableBalance';
import { BacktestPanel } from '#bots/builder/BacktestPanel';
import { BreakerPanel } from '#bots/builder/BreakerPanel';
import { BuilderPage } from '#bots/builder/BuilderPage';
import { PortfolioCheck } from '#bots/builder/PortfolioCheck';
import { UseAmount } from '#bots/builder/UseAmount';
import { useBacktest } from '#bots/builder/useBacktest';
import { deployGridBotMutation, NEW_BOT } from '#core/data/bots/deployBot';
import { formatUsd, formatUsdInFull } from '#core/format/usd';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { BreakerValues } from '#engines/bots/BreakerValues';
import { gridActs } from '#engines/bots/gridActs';
import { plain } from '#engines/bots/gridForm';
import type { GridPlan } from '#engines/bots/gridPlan';
import { useTranslate } from '#i18n/useTranslate';
import { AfterPainting } from '#ui/AfterPainting';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { Note } from '#ui/Note';
import { RestsUnseen } from '#ui/RestsUnseen';
import { ScreenHead } from '#ui/ScreenHead';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { AdvancedSettings } from './AdvancedSettings';
import { DirectionChoice } from './DirectionChoice';
import { GridWarnings } from './GridWarnings';
import type { GridAct } from './gridBuilderForm';
import { PairRange } from './PairRange';
import { Review } from './Review';
import { RiskLevel } from './RiskLevel';
import { SizeParts } from './SizeParts';

interface CreateViewProps {
  /**
   * Source of both the displayed values and the requests: `plan.backtest` feeds the backtest and
   * `plan.deploy` the deployment. Neither is put together here.
   */
  readonly plan: GridPlan;
  readonly act: GridAct;
  /**
   * Display name of the exchange with its market type, as built by `GridBuilder`. Lookups need the
   * raw `exchange` from the plan instead.
   */
  readonly market: string;
  /** Pair of the bot that the settings were copied from. */
  readonly clonedFrom: string | undefined;
  /**
   * Called by the cancel button, by the arrow in the page's head and after a successful
   * deployment.
   */
  readonly onClose: () => void;
}

/** Builder page for a new grid bot, from scratch or with the settings of another bot. */
export function CreateView({ plan, act, market, clonedFrom, onClose }: CreateViewProps) {
  const t = useTranslate();
  // `faults` holds the messages for single fields, while `fault` is the one that the page reports
  // as its obstacle. For `belowMinimum` that obstacle also offers `sizing.capitalNeeded` as a
  // one-click amount, provided it is known. A null `worstLoss` hides the worst case on phones.
  const { exchange, pair, bounds, settings, faults, fault, sizing, brakes, worstLoss } = plan;
  // The setting can hold something other than a finished number while the user types. `plain`
  // gives the number that the summary formats.
  const capital = plain(settings.capital);
  // Decides what stands beside the send button: pair, capital and worst case on phones, a cancel
  // button elsewhere.
  const isPhone = usePhoneWidth();

  // Called once for the whole page, so that `BacktestPanel` and `Review` show the same run. The
  // hook has to accept null, because `plan.backtest` is not always there.
  const backtest = useBacktest(plan.backtest);
  // `pending` lasts while the request is under way. It changes the button's label and marks it as
  // busy.
  const { run: deploy, pending } = useServiceMutation(deployGridBotMutation);
  // A new bot has no id yet, so its refusal is looked up under `NEW_BOT`, where the edit page uses
  // the bot's id. Besides being shown, a refusal silences the margin warning in `GridWarnings`,
  // since the answer of the service already says what is missing.
  const [refusal] = useRefusal(NEW_BOT, true);
  // Passes on just the changed breaker values. The function stays the same between renders as long
  // as `act` does, so a memoised panel need not render again because of it.
  const setBrakes = useCallback((change: Partial<BreakerValues>) => act(gridActs.setBrakes(change)), [act]);
  return (
    <BuilderPage
      needsKey
      warnings={<GridWarnings plan={plan} wasRefused={Boolean(refusal)} />}
      refusal={{ error: refusal, fallback: t('gridBuilder.errDeployFailed') }}
      exchange={exchange}
      obstacle={
        fault && {
          text: t(fault.key, fault.values),
          // `backtest` is null while a field has a fault, which it shows itself, and while data loads.
          isMinor: !plan.backtest,
          remedy: fault.key === 'gridBuilder.belowMinimum' && sizing.capitalNeeded !== null && (
            <UseAmount amount={sizing.capitalNeeded} onUse={(amount) => act(gridActs.set({ capital: amount }))} />
          ),
        }
      }
      summary={
        // On phones the arrow in the page's head leads back, and the worst case would be out of view.
        isPhone ? (
          <>
            {pair} · <span className="n">{formatUsdInFull(capital)}</span>
            {worstLoss !== null && (
              <span className="worst">
                {t('gridBuilder.worstCase')} <Figure text={`−${formatUsd(worstLoss)}`} result={-1} />
              </span>
            )}
          </>
        ) : (
          <Button look="quiet" onClick={onClose}>
            {t('ui.cancel')}
          </Button>
        )
      }
      send={{
        label: t(pending ? 'gridBuilder.deploying' : 'gridBuilder.deployBot'),
        isBusy: pending,
        // Without a prepared request nothing is sent. `onClose` waits for success, so a refused
        // deployment leaves the page and its settings in place.
        run: () => plan.deploy && deploy(plan.deploy, { onSuccess: onClose }),
      }}
    >
      <ScreenHead
        title={t(clonedFrom ? 'gridBuilder.cloneTitle' : 'gridBuilder.newTitle')}
        onBack={onClose}
        action={<AvailableBalance exchange={exchange} available={plan.available} />}
      />
      {clonedFrom && <Note>{t('gridBuilder.cloneNote', { pair: clonedFrom })}</Note>}
      <div className="build grid-build">
        <div className="market">
          <header className="range-head">
            <h2>{t('gridBuilder.pairRangeHeading')}</h2>
            <p className="hint">
              {t('pairRange.intro')} <span className="for-mouse">{t('pairRange.drag')}</span>
            </p>
          </header>
          <PairRange plan={plan} market={market} act={act} />
        </div>
        <div className="sizes">
          <RiskLevel risk={plan.risk} presets={plan.presets} hasDrawdown={brakes.maxDDAction !== 'off'} act={act} />
          <DirectionChoice direction={settings.direction} directions={plan.directions} exchange={exchange} act={act} />
          <SizeParts plan={plan} market={market} act={act} />
          <AfterPainting>
            <BreakerPanel values={brakes} onChange={setBrakes} worstLossUsd={worstLoss ?? undefined} />
            <PortfolioCheck portfolio={plan.portfolio} exchange={exchange} />
          </AfterPainting>
        </div>
        <AfterPainting>
          <div className="later">
            <AdvancedSettings
              settings={settings}
              bounds={bounds}
              capLock={plan.capLock}
              faults={faults}
              near={plan.price}
              act={act}
            />
            <BacktestPanel backtest={backtest} />
          </div>
        </AfterPainting>
      </div>
      <AfterPainting>
        <RestsUnseen>
          <Review plan={plan} market={market} backtest={backtest} />
        </RestsUnseen>
      </AfterPainting>
    </BuilderPage>
  );
}
