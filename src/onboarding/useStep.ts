import { useState } from 'react';
import type { OnboardingState } from '#records/profile';
import { STEPS, type Step } from './steps';

interface WayBack {
  /** Saved step from which the user went back. Once another step is saved, that one is shown. */
  readonly from: number;
  readonly to: number;
}

/** Current step: the one that the service has saved, or an earlier one that the user went back to. */
export function useStep(state: OnboardingState | undefined) {
  const [back, setBack] = useState<WayBack | null>(null);
  const saved = state && !state.finished ? Math.min(Math.max(0, state.step), STEPS.length - 1) : 0;
  const index = back?.from === saved ? back.to : saved;
  const step: Step = STEPS[index] ?? STEPS[0];
  return {
    index,
    step: step.id,
    goBack: () => setBack({ from: saved, to: index - 1 }),
    goToSaved: () => setBack(null),
  };
}
