/*
 * Renders the footer of the setup: progress text, a back button from the second step on, and the
 * button that moves forward. Saving and moving are left to the callbacks.
 */
import { ArrowRight } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { STEPS } from './steps';

interface StepButtonsProps {
  /**
   * Counts from 0. Index 2 of the five steps gives `current` 3, `total` 5 and `mins` 3.
   */
  readonly index: number;
  readonly onBack: () => void;
  readonly onNext: () => void;
  readonly isSaving: boolean;
  /** Whether a choice is still missing. */
  readonly isOpen: boolean;
  /** Whether the step has a primary button of its own. */
  readonly isQuiet: boolean;
}

export function StepButtons({ index, onBack, onNext, isSaving, isOpen, isQuiet }: StepButtonsProps) {
  const t = useTranslate();
  const total = STEPS.length;
  // With five steps this is index 3, the strategy step, because the closing `done` step follows
  // it.
  const isLast = index === total - 2;
  return (
    <>
      <p className="lab">{t('onboarding.footMeta', { current: index + 1, total, mins: total - index })}</p>
      {index > 0 && (
        <Button size="big" onClick={onBack}>
          {t('ui.back')}
        </Button>
      )}
      <Button
        className="next"
        size="big"
        look={isQuiet ? 'plain' : 'primary'}
        busy={isSaving}
        disabled={isOpen}
        onClick={onNext}
      >
        {t(isSaving ? 'ui.saving' : isLast ? 'onboarding.finishSetup' : 'onboarding.next')}
        {!isSaving && <Icon of={ArrowRight} />}
      </Button>
    </>
  );
}
