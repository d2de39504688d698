import { memo } from 'react';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { useTranslate } from '#i18n/useTranslate';
import { DialedField } from '#ui/DialedField';
import { Figure } from '#ui/Figure';
import type { LiteAct } from './liteForm';

interface CapitalDialProps {
  readonly capital: number;
  readonly most: number;
  /** Nobody knows the balance, or it does not matter any more. */
  readonly isBound: boolean;
  readonly act: LiteAct;
}

/** All that the bot may spend. Its orders follow from that. */
export const CapitalDial = memo(({ capital, most, isBound, act }: CapitalDialProps) => {
  const t = useTranslate();
  return (
    <DialedField
      label={t('dcaLite.modal')}
      help={t('dcaLite.modalInfo')}
      value={capital}
      min={10}
      max={most}
      step={most > 100 ? 10 : 1}
      ends={['$10', formatUsd(most, 0)]}
      note={isBound && t('dcaLite.modalMaxNote', { max: formatDecimals(most, 0) })}
      onChange={(to) => act(() => ({ capital: to }))}
    >
      <Figure text={formatUsd(capital, 0)} />
    </DialedField>
  );
});
