/*
 * Offers the leverage steps that `leverageOptions` gives for the cap and the current leverage, and
 * reports the picked number through `onChoose`.
 */
import { memo } from 'react';
import { leverageOptions } from '#engines/orders/leverageOptions';
import { useTranslate } from '#i18n/useTranslate';
import { Select } from '#ui/overlays/Select';

/**
 * Each upper bound belongs to the lower level: 3 gives 0, 10 gives 1, 25 gives 2, and 26 gives 3.
 */
function heatOf(leverage: number): 0 | 1 | 2 | 3 {
  if (leverage <= 3) return 0;
  if (leverage <= 10) return 1;
  return leverage <= 25 ? 2 : 3;
}

interface LeverageSelectProps {
  readonly leverage: number;
  readonly cap: number | null;
  readonly onChoose: (leverage: number) => void;
}

export const LeverageSelect = memo(function LeverageSelect({ leverage, cap, onChoose }: LeverageSelectProps) {
  const t = useTranslate();
  return (
    <Select
      aria-label={t('orderPanel.levSelectAria')}
      heat={heatOf(leverage)}
      choices={leverageOptions(cap, leverage).map((step) => ({ value: step, label: `${step}×` }))}
      value={leverage}
      onChange={onChoose}
    />
  );
});
