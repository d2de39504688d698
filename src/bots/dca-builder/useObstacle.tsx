/*
 * Turns the fault of a DCA plan into the obstacle that the builder page shows, with a button as
 * remedy where one amount would solve it.
 */
import type { Obstacle } from '#bots/builder/BuilderPage';
import { UseAmount } from '#bots/builder/UseAmount';
import { formatDecimals } from '#core/format/decimals';
import type { DcaPlan } from '#engines/bots/dcaPlan';
import { useTranslate } from '#i18n/useTranslate';
import type { DcaAct } from './dcaForm';

const TEXTS = {
  loading: 'presetsLoading',
  noAmount: 'noAmountTitle',
  poor: 'orderBelowBalanceTitle',
  belowMinimum: 'amountBelowMinExchangeTitle',
  aboveLock: 'amountAboveLockTitle',
  noFilter: 'triggerNeedsFilterWarn',
  blocked: 'deployBlockedTitle',
} as const;

/** Reason why a planned bot can't be sent; null if it can. */
export function useObstacle({ fault, limits, brakes }: DcaPlan, act: DcaAct): Obstacle | null {
  // Has to stay above the early return, since React needs the same hooks in every render.
  const t = useTranslate();
  if (!fault) return null;
  // Both figures go to every text, whichever of them it uses.
  const figures = { min: formatDecimals(limits.minBuy), cap: formatDecimals(brakes.capLock) };
  return {
    text: t(`dcaBuilder.${TEXTS[fault]}`, figures),
    isMinor: fault === 'loading',
    remedy: fault === 'belowMinimum' && (
      <UseAmount amount={limits.enoughAmount} onUse={(amount) => act(() => ({ amount }))} />
    ),
  };
}
