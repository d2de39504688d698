/*
 * Sums up what was chosen in the steps before. It asks for nothing and changes nothing: the parent
 * passes in names that are ready to print, and only the strategy comes as an id that is translated
 * here.
 */
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Dot } from '#ui/Dot';
import { KeyValue } from '#ui/KeyValue';
import { Note } from '#ui/Note';
import { StepHead } from './StepHead';
import type { StrategyId } from './strategies';

interface DoneStepProps {
  /**
   * The name to display, not the slug. Undefined is written as a dash, as it is for the profile.
   */
  readonly exchange: string | undefined;
  /** Whether no key for the exchange is stored. Undefined while unknown. */
  readonly hasNoKey: boolean | undefined;
  readonly profile: string | undefined;
  /**
   * Part of a translation key: "grid" reads "onboarding.strat.grid.name", so a new strategy needs
   * a text there.
   */
  readonly strategy: StrategyId;
}

/** Last step, with a summary of the choices. */
export function DoneStep({ exchange = '—', hasNoKey, profile = '—', strategy }: DoneStepProps) {
  const t = useTranslate();
  // The remark about a missing key appears only when that is known to be true. Undefined adds
  // nothing, so there is no false alarm while the keys load.
  return (
    <>
      <StepHead step="done" />
      <section className="onb-summary">
        <h2 className="onb-name">{t('onboarding.summaryTitle')}</h2>
        <dl>
          <KeyValue label={t('onboarding.summaryExchange')}>
            {exchange}
            {hasNoKey && <span className="wn"> · {t('onboarding.summaryNoKey')}</span>}
          </KeyValue>
          <KeyValue label={t('onboarding.riskEyebrow')}>{profile}</KeyValue>
          <KeyValue label={t('onboarding.strategyEyebrow')}>{t(`onboarding.strat.${strategy}.name`)}</KeyValue>
          <KeyValue label={t('onboarding.pillarBreakerTitle')}>
            <span className="up">
              <span className="vh">● </span>
              <Dot tone="bull" /> {t('onboarding.summaryArmed')}
            </span>
          </KeyValue>
        </dl>
        <Note>
          <RichText text="onboarding.telegramTip" tags={{ b: (run) => <b className="m">{run}</b> }} />
        </Note>
      </section>
    </>
  );
}
