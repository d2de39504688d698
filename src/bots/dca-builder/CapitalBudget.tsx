/*
 * Tells the user how many whole buys the capital lock covers, with extra wording if the bot has a
 * ladder.
 */
import { formatDecimals } from '#core/format/decimals';
import { useTranslate } from '#i18n/useTranslate';

interface CapitalBudgetProps {
  readonly capLock: number;
  readonly amount: number;
  readonly hasLadder: boolean;
}

/** Number of buys that the capital lock pays for. */
export function CapitalBudget({ capLock, amount, hasLadder }: CapitalBudgetProps) {
  const t = useTranslate();
  // Written as a negation so that NaN also ends here.
  if (!(capLock > 0 && amount > 0)) return null;
  // The count is rounded down: a lock of 500 with buys of 30 gives 16.
  return (
    <p className="part say">
      {t('dcaBuilder.capLockBudgetHint', {
        cap: formatDecimals(capLock, 0),
        amount: formatDecimals(amount, 0),
        buys: Math.floor(capLock / Math.max(1, amount)),
        soPart: hasLadder ? t('dcaBuilder.capLockBudgetHintSo') : '',
        soNote: hasLadder ? t('dcaBuilder.capLockBudgetHintSoNote') : '',
      })}
    </p>
  );
}
