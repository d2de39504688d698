/*
 * Draws one row whose label and tooltip depend on the basis that the preview names for its
 * liquidation price.
 */
import { formatPrice } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import type { OrderPreview } from '#records/trading';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';

/**
 * Label key first, tooltip key second; `LiquidationRow` unpacks the pairs in this order.
 */
const BASES = {
  'balance-aware': ['orderPanel.liqLabelBalanceAware', 'orderPanel.liqTitleBalanceAware'],
  unavailable: ['orderPanel.liqLabelUnavailable', 'orderPanel.liqTitleUnavailable'],
  isolated: ['orderPanel.liqLabelIsolated', 'orderPanel.liqTitleIsolated'],
} as const;

/** Liquidation price of a position, and how it was calculated. */
export function LiquidationRow({ preview }: { readonly preview: OrderPreview | null }) {
  const t = useTranslate();
  // Two fallbacks: a missing preview or basis becomes 'isolated', and so does a basis that this
  // table has no entry for.
  const [label, title] = BASES[preview?.liq_basis ?? 'isolated'] ?? BASES.isolated;
  return (
    <KeyValue strong label={<span title={t(title)}>{t(label)}</span>}>
      <Figure className="dn" text={formatPrice(preview?.estimated_liq_price)} />
    </KeyValue>
  );
}
