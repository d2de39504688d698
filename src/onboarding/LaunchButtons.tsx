/*
 * Offers two ways to end the first steps. Both start the same request and hand its promise to the
 * parent; they differ only in where the user goes next, to the tour or to the chosen strategy.
 */
import { completeOnboardingMutation } from '#core/data/profile';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import type { StrategyId } from './strategies';

interface LaunchButtonsProps {
  readonly strategy: StrategyId;
  /** Gets the request that ends the first steps, and where the user goes next. */
  readonly onEnd: (ending: Promise<unknown>, to: StrategyId) => void;
}

export function LaunchButtons({ strategy, onEnd }: LaunchButtonsProps) {
  const t = useTranslate();
  // Both buttons share this state, so the tour is disabled whichever of them was pressed.
  const { runAsync, pending } = useServiceMutation(completeOnboardingMutation);
  // Only "grid" has its own label; other strategies open the dashboard.
  const launch = strategy === 'grid' ? 'onboarding.launchGridBot' : 'onboarding.openDashboard';
  return (
    <>
      <Button size="big" disabled={pending} onClick={() => onEnd(runAsync(), 'explore')}>
        {t('onboarding.takeTour')}
      </Button>
      <Button className="next" size="big" look="primary" busy={pending} onClick={() => onEnd(runAsync(), strategy)}>
        {t(pending ? 'onboarding.processing' : launch)}
      </Button>
    </>
  );
}
