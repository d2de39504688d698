import { formatUsd } from '#core/format/usd';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';

interface UseAmountProps {
  readonly amount: number;
  readonly onUse: (amount: number) => void;
}

/** Replaces an amount that is too small with one that is enough for the exchange. */
export function UseAmount({ amount, onUse }: UseAmountProps) {
  const t = useTranslate();
  return (
    <Button size="sm" onClick={() => onUse(amount)}>
      {t('dcaBuilder.useAmount', { amount: formatUsd(amount, 0) })}
    </Button>
  );
}
