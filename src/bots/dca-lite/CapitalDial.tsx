import { memo } from 'react';
import type { TypedNumber } from '#base/TypedNumber';
import { TypedDial } from '#bots/builder/TypedDial';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { useTranslate } from '#i18n/useTranslate';
import type { LiteAct } from './liteForm';

interface CapitalDialProps {
  readonly capital: TypedNumber;
  readonly most: number;
  /** Whether the account's balance limits the capital. False while the balance is unknown, and for existing bots. */
  readonly isBound: boolean;
  readonly act: LiteAct;
}

/** Slider for the capital of a bot. The sizes of its orders follow from it. */
export const CapitalDial = memo(({ capital, most, isBound, act }: CapitalDialProps) => {
  const t = useTranslate();
  return (
    <TypedDial
      label={t('dcaLite.modal')}
      help={t('dcaLite.modalInfo')}
      unit="$"
      off="0"
      value={capital}
      min={10}
      max={most}
      most={most}
      step={most > 100 ? 10 : 1}
      ends={['$10', formatUsd(most, 0)]}
      note={isBound && t('dcaLite.modalMaxNote', { max: formatDecimals(most, 0) })}
      // A higher value would grow unnoticed when the balance rises.
      onChange={(to) => act(() => ({ capital: typeof to === 'number' ? Math.min(most, to) : to }))}
    />
  );
});
