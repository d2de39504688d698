/*
 * Lists what a planned order would cost, from the service's preview: liquidation price and margin,
 * then the risk without and with fees, then the fees themselves. It draws nothing until the order
 * has both a draft and a preview. The equity row subtracts the net risk from the balance, so a
 * balance of 1000 and a net risk of 25 give 975; it is left out when the order adds to a position
 * or either number is null.
 */
import { numberOrNull } from '#base/numberOrNull';
import { formatUsd } from '#core/format/usd';
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';
import { LiquidationRow } from './LiquidationRow';

interface EntryRisksProps {
  readonly order: PlannedOrder;
  readonly balance: number | null;
}

/** Risks and costs of a signal or zone. */
export function EntryRisks({ order: { draft, preview, margin, isAdding }, balance }: EntryRisksProps) {
  const t = useTranslate();
  // Read once for two rows. The optional chaining is needed because the check for a preview comes
  // later.
  const netRisk = numberOrNull(preview?.risk_usdt_net);
  // Has to stay below the hook, since React expects the same hooks on each render.
  if (!draft || !preview) return null;
  return (
    <div className="guide">
      <dl>
        <LiquidationRow preview={preview} />
        {margin !== null && (
          <KeyValue label="Margin">
            <Figure text={formatUsd(margin)} />
          </KeyValue>
        )}
      </dl>
      <dl>
        <KeyValue label={t('orderPanel.riskLabel')}>
          <Figure text={formatUsd(preview.risk_usdt)} />
        </KeyValue>
        <KeyValue strong label={t('orderPanel.riskInclFees')}>
          <Figure text={formatUsd(netRisk)} />
        </KeyValue>
        {!isAdding && balance !== null && netRisk !== null && (
          <KeyValue label={t('orderPanel.equityIfSl')}>
            <Figure className="dn" text={formatUsd(balance - netRisk)} />
          </KeyValue>
        )}
      </dl>
      <dl>
        <KeyValue label={t('orderPanel.feesRoundTrip')}>
          <Figure text={formatUsd(preview.fees_estimate, 4)} />
        </KeyValue>
      </dl>
    </div>
  );
}
