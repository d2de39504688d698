import { useEffect, useState } from 'react';
import { goTo } from '#base/address';
import { lazyScreen } from '#blocks/screens/lazyScreen';
import { onboardingStateQuery, profileQuery } from '#core/data/profile';
import { queryClient } from '#core/query/queryClient';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { CrashBoundary } from './CrashBoundary';
import { Opening } from './Opening';
import './firstSteps.css';

const OnboardingWizard = lazyScreen(() => import('#onboarding/OnboardingWizard'), Opening);

/** Whether the user still has to go through the first steps. Once finished, they don't return before a reload. */
export function useFirstSteps() {
  const { data: profile } = useServiceQuery(profileQuery());
  const [hasFinished, setFinished] = useState(false);
  const [isLoaded, setLoaded] = useState(false);
  // In trouble, the service answers without a profile.
  const areDue = profile?.id !== undefined && !profile.onboarding_finished && !hasFinished;
  useEffect(() => {
    if (!areDue) return;
    const state = queryClient.prefetchQuery(onboardingStateQuery());
    Promise.all([OnboardingWizard.load(), state]).then(() => setLoaded(true));
  }, [areDue]);
  return {
    areDue,
    /**
     * True while the first steps load. The screen below waits for them: on a slow connection they would otherwise load
     * after all its files.
     */
    areLoading: areDue && !isLoaded,
    finish: () => setFinished(true),
  };
}

interface FirstStepsProps {
  /** Hides the first steps, but keeps everything that was typed in them. */
  readonly hidden: boolean;
  readonly onFinish: () => void;
}

/** The first steps, which cover the whole application. */
export function FirstSteps({ hidden, onFinish }: FirstStepsProps) {
  const t = useTranslate();
  return (
    <div
      className={classes('first-steps scroll', !hidden && 'buttons-below')}
      role="dialog"
      aria-modal="true"
      aria-label={t('onboarding.name')}
      hidden={hidden}
    >
      <CrashBoundary>
        <OnboardingWizard
          hidden={hidden}
          onFinish={(kind) => {
            onFinish();
            if (kind === 'grid') goTo({ query: { tab: 'Bots', bview: 'earn-grid-new' } });
          }}
        />
      </CrashBoundary>
    </div>
  );
}
