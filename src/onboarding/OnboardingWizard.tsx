/*
 * Leads a new user through the first steps and owns the choices that several of them share. The
 * service keeps the current step: going forward saves it and moves on only after that succeeded.
 * Skipping, going back, going forward and changing the exchange pass through one question when a
 * typed key would be lost. The last step or a skip ends in onFinish, once its request has
 * succeeded.
 */
import { X } from 'lucide-react';
import { useState } from 'react';
import { afterPainting } from '#base/afterPainting';
import { useCloseOnBack } from '#base/useCloseOnBack';
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { credentialsQuery, exchangeListQuery } from '#core/data/exchangeKeys';
import { onboardingStateQuery, saveOnboardingStepMutation, skipOnboardingMutation } from '#core/data/profile';
import { riskOverridesQuery, saveRiskOverridesMutation } from '#core/data/risk';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { LogoMark } from '#ui/LogoMark';
import { ConnectStep } from './ConnectStep';
import { DoneStep } from './DoneStep';
import { LaunchButtons } from './LaunchButtons';
import { RiskStep } from './RiskStep';
import { profileToShow, type RiskProfileId } from './riskProfiles';
import { StepButtons } from './StepButtons';
import { StepTrack } from './StepTrack';
import { StrategyStep } from './StrategyStep';
import { STEPS } from './steps';
import type { StrategyId } from './strategies';
import { useStep } from './useStep';
import { WelcomeStep } from './WelcomeStep';
import './onboarding.css';

/** Where the user goes after the first steps. */
export type FinishKind = 'skip' | StrategyId;

interface OnboardingWizardProps {
  /**
   * Takes away the entries for the browser's Back while the wizard itself stays mounted with its
   * choices.
   */
  readonly hidden: boolean;
  readonly onFinish: (kind: FinishKind) => void;
}

/** First steps for a new user. Continues at the step that the service has saved. */
export default function OnboardingWizard({ hidden, onFinish }: OnboardingWizardProps) {
  const t = useTranslate();
  const state = useServiceQuery(onboardingStateQuery());
  const { data: risk } = useServiceQuery(riskOverridesQuery());
  const { data: listed } = useServiceQuery(exchangeListQuery(true));
  const { data: stored } = useServiceQuery(credentialsQuery());
  const { index, step, goBack, goToSaved } = useStep(state.data);

  // Null means nothing was picked since mounting, which lets the stored key below decide.
  const [chosenExchange, setExchange] = useState<string | null>(null);
  // Kept here and not in the key form, because the buttons outside the form have to ask before
  // they leave it.
  const [hasUnsavedKey, setHasUnsavedKey] = useState(false);
  const [chosenProfile, setProfile] = useState<RiskProfileId | null>(null);
  // Isn't saved with the steps. It reaches onFinish at the end, and a new mount starts with "grid"
  // again.
  const [strategy, setStrategy] = useState<StrategyId>('grid');
  // A choice made now wins over the exchange of the first stored key, which is there for a user
  // who comes back.
  const slug = chosenExchange ?? stored?.items?.[0]?.exchange;
  // Undefined until the list has loaded, and also when the slug isn't in it. The connect step then
  // shows no form and can't be passed.
  const exchange = listed?.exchanges?.find((each) => each.slug === slug);
  const profile = profileToShow(chosenProfile, risk);

  const saveStep = useServiceMutation(saveOnboardingStepMutation);
  const saveRisk = useServiceMutation(saveRiskOverridesMutation);
  const skip = useServiceMutation(skipOnboardingMutation);

  const confirm = useConfirmDanger();
  /** Asks before a typed key is lost, because exchanges show a secret only once. */
  async function leaveKey(go: () => void): Promise<void> {
    const question = {
      title: t('onboarding.unsavedTitle'),
      consequences: [t('onboarding.unsavedBody', { exchange: exchange?.display_name })],
      confirmLabel: t('onboarding.unsavedLeave'),
    };
    // Runs at once if nothing is typed; a declined question leaves everything as it was. The flag
    // needs no reset here, as the key form reports false when it unmounts.
    if (!hasUnsavedKey || (await confirm(question))) go();
  }
  /** In small windows the fields for the key are below the exchanges. */
  function choose(chosen: string): void {
    setExchange(chosen);
    // The form for a first choice isn't in the page until React has rendered, so a search right
    // away would find nothing. "nearest" doesn't scroll if the form is already in view.
    afterPainting(() => document.querySelector('.onb-key')?.scrollIntoView({ block: 'nearest' }));
  }
  const goBackAfterAsking = () => leaveKey(goBack);
  // Sends the number of the step to go to along with the id of the one just done: at index 1 it
  // sends 2. If saving fails, the wizard stays where it is.
  const advance = () => saveStep.run({ step: index + 1, completed_step: step }, { onSuccess: goToSaved });
  function next(): void {
    // The risk step stores its values first and advances only when that succeeded, so nobody gets
    // past it with values that weren't saved. Without a profile it does nothing.
    if (step !== 'risk') leaveKey(advance);
    else if (profile) {
      const values = { default_leverage: profile.leverage, risk_pct_per_trade: profile.risk };
      saveRisk.run(values, { onSuccess: advance });
    }
  }
  /** Uses the promise, because the answer unmounts the wizard before its callbacks could run. */
  const end = (ending: Promise<unknown>, kind: FinishKind) =>
    ending.then(
      () => onFinish(kind),
      () => {
        // The mutation has already shown the error.
      },
    );

  // Waits for the saved step, so a returning user doesn't see the first one flash by.
  if (state.isPending) return <div className="onboarding" aria-busy="true" />;
  // One entry for Back is mounted per step already passed: at index 2 there are two, and going
  // back removes the last. The index in the keys below gives each step fresh elements, so scroll
  // position and focus don't carry over.
  return (
    <div className="onboarding">
      <div className="onb-brand">
        <LogoMark side={22} />
        <b>Corvane</b>
        <span className="mu">·bot</span>
        <Button look="quiet" busy={skip.pending} onClick={() => leaveKey(() => end(skip.runAsync(), 'skip'))}>
          {t(skip.pending ? 'onboarding.processing' : 'onboarding.skip')}
          <span className="vh"> ✕</span>
          {!skip.pending && <Icon of={X} size="s" />}
        </Button>
      </div>
      <StepTrack current={index} />
      {!hidden && STEPS.slice(0, index).map(({ id }) => <BackEntry key={id} onBack={goBackAfterAsking} />)}
      <div key={`question ${index}`} className="onb-step scroll">
        {step === 'welcome' && <WelcomeStep />}
        {step === 'connect' && (
          <ConnectStep
            exchange={exchange}
            onChoose={(chosen) => leaveKey(() => choose(chosen))}
            onTyped={setHasUnsavedKey}
          />
        )}
        {step === 'risk' && <RiskStep profile={profile?.id ?? null} onChoose={setProfile} />}
        {step === 'strategy' && <StrategyStep strategy={strategy} onChoose={setStrategy} />}
        {step === 'done' && (
          <DoneStep
            exchange={exchange?.display_name}
            hasNoKey={stored?.items?.every((key) => key.exchange !== slug)}
            profile={profile?.name}
            strategy={strategy}
          />
        )}
      </div>
      {/* The second click of a double click must not answer the next step too. */}
      <div key={`answer ${index}`} className="onb-answers">
        {step === 'done' ? (
          <LaunchButtons strategy={strategy} onEnd={end} />
        ) : (
          <StepButtons
            index={index}
            onBack={goBackAfterAsking}
            onNext={next}
            isSaving={saveStep.pending || saveRisk.pending}
            isOpen={(step === 'connect' && !exchange) || (step === 'risk' && !profile)}
            isQuiet={hasUnsavedKey}
          />
        )}
      </div>
    </div>
  );
}

/**
 * Lets the browser's Back go to the step before. Each step has an entry in the history, because browsers skip entries
 * that a page adds while the user only presses Back.
 */
function BackEntry({ onBack }: { readonly onBack: () => void }) {
  // A component of its own, because a hook can't be called in a loop, while a list can mount one
  // of these for each step.
  useCloseOnBack(true, onBack);
  return null;
}
