/*
 * Lets the user set two terms of a zone order, the wick filter and the hours until it expires, and
 * passes each change straight to the form. It keeps no state of its own, and is drawn again when
 * one of its props changes.
 */
import { memo, type ReactNode } from 'react';
import { ZONA_EXPIRE_HOURS } from '#core/choices/zoneChoices';
import { useTranslate } from '#i18n/useTranslate';
import { OptionButton } from '#trade/order-panel/OptionButton';
import { InfoBadge } from '#ui/InfoBadge';
import { Select } from '#ui/overlays/Select';
import type { ZoneFormProps } from './ZoneForm';

/**
 * Takes two single values instead of the whole form, so that typing a price doesn't draw this row
 * again.
 */
interface ZoneTermsProps {
  readonly wick: boolean;
  /**
   * In hours. It should be one of `ZONA_EXPIRE_HOURS`, or the list has no choice to match it;
   * `termsOfZone` rounds to the nearest one for this reason.
   */
  readonly expire: number;
  /**
   * Must keep its identity between renders, or the memo has no effect.
   */
  readonly change: ZoneFormProps['change'];
  /**
   * Further controls at the end of the row. Elements created anew by the parent's render count as
   * changed props.
   */
  readonly children?: ReactNode;
}

/** Whether a zone waits for a wick, and when it expires. */
export const ZoneTerms = memo(function ZoneTerms({ wick, expire, change, children }: ZoneTermsProps) {
  const t = useTranslate();
  return (
    <div className="block zone-row">
      <OptionButton label="Wick" value={wick ? 'ON' : 'OFF'} onClick={() => change({ zonaWick: !wick })} />
      <InfoBadge text={t('orderPanel.pendingOptsWick')} about="Wick" />
      <span className="zone-choice">
        <span className="lab">Expire</span>
        <Select
          aria-label="Expire (hours)"
          choices={ZONA_EXPIRE_HOURS.map((hours) => ({ value: hours, label: t('common.hours', { n: hours }) }))}
          value={expire}
          onChange={(zonaExpire) => change({ zonaExpire })}
        />
      </span>
      {children}
    </div>
  );
});
