import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { Step } from './steps';

/** Screen readers continue from the heading, and a held Enter presses nothing in the new step. */
const takeFocus = (heading: HTMLElement | null) => heading?.focus({ preventScroll: true });

/** Heading of a step, with its question. */
export function StepHead({ step }: { readonly step: Step['id'] }) {
  const t = useTranslate();
  return (
    <div className="onb-question">
      <p className="lab">{t(`onboarding.${step}Eyebrow`)}</p>
      <h1 ref={takeFocus} tabIndex={-1}>
        {t(`onboarding.${step}Title`)}
      </h1>
      <p className="f2">
        <RichText text={`onboarding.${step}Subtitle`} tags={{ b: (run) => <b>{run}</b> }} />
      </p>
    </div>
  );
}
