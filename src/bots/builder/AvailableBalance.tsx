/*
 * Shows the exchange in capitals beside the balance available there, and is memoised so that it
 * renders again only when one of the two changes.
 */
import { memo } from 'react';
import { formatUsd } from '#core/format/usd';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { Tag } from '#ui/Tag';
import './availableBalance.css';

interface AvailableBalanceProps {
  readonly exchange: string;
  /**
   * Null is passed on to `Figure` as null instead of being formatted, which keeps an unknown
   * balance apart from one of $0.
   */
  readonly available: number | null;
}

/** Exchange of a new bot and the balance available there, for the head of its builder. */
export const AvailableBalance = memo(function AvailableBalance({ exchange, available }: AvailableBalanceProps) {
  const t = useTranslate();
  return (
    <div className="available-balance">
      <Tag>{exchange.toUpperCase()}</Tag>
      <span className="mu">{t('dcaBuilder.balanceAvailLabel')}</span>
      <Figure text={available === null ? null : formatUsd(available)} className="lg b" />
      <span className="mu">{t('dcaBuilder.balanceAvailHint')}</span>
    </div>
  );
});
