import type { ComponentProps } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { RiskSizeBlock } from '#trade/order-panel/sizing/RiskSizeBlock';
import { KeyValue } from '#ui/KeyValue';

/** Size of a zone's order, and why its leverage may be lower than the chosen one. */
export function ZoneSizeBlock(props: ComponentProps<typeof RiskSizeBlock>) {
  const t = useTranslate();
  const { draft, leverageCap } = props.order;
  return (
    <>
      <RiskSizeBlock {...props} />
      {draft && leverageCap !== null && (
        <dl className="guide">
          <KeyValue label={t('orderPanel.levAutoLabel')}>
            {t('orderPanel.levSafeCapDetail', { lev: String(leverageCap) })}
          </KeyValue>
        </dl>
      )}
    </>
  );
}
