import { numberOrNull } from '#base/numberOrNull';
import { formatUsd } from '#core/format/usd';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';
import { LiquidationRow } from './LiquidationRow';
import type { EntrySizing } from './useSizedEntry';

interface EntryRisksProps {
  readonly sizing: EntrySizing;
  readonly balance: number | null;
}

/** The service's preview of an order that waits for its price. */
export function EntryRisks({ sizing: { preview, margin }, balance }: EntryRisksProps) {
  const t = useTranslate();
  const risk = numberOrNull(preview?.risk_usdt);
  const netRisk = numberOrNull(preview?.risk_usdt_net);
  const fees = numberOrNull(preview?.fees_estimate);
  if (risk === null && numberOrNull(preview?.estimated_liq_price) === null) return null;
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
        <KeyValue label={t('orderPanel.riskUsdtLabel')}>
          <Figure text={formatUsd(risk)} />
        </KeyValue>
        <KeyValue strong label={t('orderPanel.riskInclFees')}>
          <Figure text={formatUsd(netRisk)} />
        </KeyValue>
        {balance !== null && netRisk !== null && (
          <KeyValue label={t('orderPanel.equityIfSl')}>
            <Figure className="dn" text={formatUsd(balance - netRisk)} />
          </KeyValue>
        )}
      </dl>
      <dl>
        <KeyValue label={t('orderPanel.feesRoundTrip')}>
          <Figure text={formatUsd(fees, 4)} />
        </KeyValue>
      </dl>
    </div>
  );
}
