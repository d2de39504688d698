/*
 * Translates the fault of a DCA plan into a sentence for the user, or gives null if the plan has
 * none.
 */
import { formatDecimals } from '#core/format/decimals';
import type { DcaPlan } from '#engines/bots/dcaPlan';
import { useTranslate } from '#i18n/useTranslate';

/**
 * One text key per fault, without the `dcaBuilder.` prefix. The lookup needs an entry for each
 * fault a plan can have.
 */
const TEXTS = {
  loading: 'presetsLoading',
  noAmount: 'noAmountTitle',
  poor: 'orderBelowBalanceTitle',
  belowMinimum: 'amountBelowMinExchangeTitle',
  aboveLock: 'amountAboveLockTitle',
  noFilter: 'triggerNeedsFilterWarn',
  blocked: 'deployBlockedTitle',
} as const;

/** Why a planned bot can't be sent as it is. */
export function useFaultText({ fault, limits, brakes }: DcaPlan): string | null {
  const t = useTranslate();
  return (
    fault &&
    t(`dcaBuilder.${TEXTS[fault]}`, { min: formatDecimals(limits.minBuy), cap: formatDecimals(brakes.capLock, 0) })
  );
}
