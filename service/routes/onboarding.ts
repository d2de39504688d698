/*
 * Keeps a user's progress through the first steps and marks them as finished. The progress lies in
 * the person's record, as a step number and a flag in the profile. Completing and skipping both
 * end in `finish`, but completing also sets a daily loss limit first.
 */
import { firstDailyStop } from '#records/risk';
import type { Routes } from '#service/http';
import { invalidField } from '#service/invalidValue';
import type { Access } from '#service/people/createAccess';

const LAST_STEP = 4;

export function onboardingRoutes({ people }: Access): Routes {
  function finish(user: string): { readonly finished: boolean } {
    const { profile } = people.get(user);
    // The profile is passed as a whole, so its other fields are copied along with the flag.
    people.change(user, { profile: { ...profile, onboarding_finished: true } });
    return { finished: true };
  }

  return {
    'GET /onboarding/state': ({ caller }) => {
      const { profile, onboardingStep } = people.get(caller.id);
      // A profile without the flag counts as not finished.
      return { finished: profile.onboarding_finished === true, step: onboardingStep };
    },

    'PATCH /onboarding/step': ({ caller, body }) => {
      const { step } = body;
      // Accepts 0 to 4. `isInteger` also refuses a missing value, text such as `"2"`, and 2.5.
      if (!Number.isInteger(step) || step < 0 || step > LAST_STEP) throw invalidField('step', 'No such step');
      return { step: people.change(caller.id, { onboardingStep: step }).onboardingStep };
    },

    'POST /onboarding/complete': ({ caller }) => {
      const { risk } = people.get(caller.id);
      // `??` replaces only a missing limit, so one that the user has already chosen stays, even if
      // it is 0.
      const safety_daily_loss_pct = risk.safety_daily_loss_pct ?? firstDailyStop(risk);
      people.change(caller.id, { risk: { ...risk, safety_daily_loss_pct } });
      return finish(caller.id);
    },
    'POST /onboarding/skip': ({ caller }) => finish(caller.id),
  };
}
