import type { ComponentProps } from 'react';
import { formatPrice } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import { RiskSizeBlock } from '#trade/order-panel/sizing/RiskSizeBlock';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';

/** Size of a zone's order, its stop loss, and why its leverage may be lower than the chosen one. */
export function ZoneSizeBlock(props: ComponentProps<typeof RiskSizeBlock>) {
  const t = useTranslate();
  const { draft, leverageCap } = props.order;
  return (
    <>
      <RiskSizeBlock {...props} />
      {draft && (
        <dl className="guide">
          <KeyValue label={t('orderPanel.slLabel')}>
            <Figure text={formatPrice(draft.sl_price)} />
          </KeyValue>
          {leverageCap !== null && (
            <KeyValue label={t('orderPanel.levAutoLabel')}>
              {t('orderPanel.levSafeCapDetail', { lev: String(leverageCap) })}
            </KeyValue>
          )}
        </dl>
      )}
    </>
  );
}
