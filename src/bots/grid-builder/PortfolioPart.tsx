import { memo } from 'react';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import type { GridPortfolio } from '#engines/bots/gridPortfolio';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { KeyValue } from '#ui/KeyValue';
import { PanelHead } from '#ui/PanelHead';

interface PortfolioPartProps {
  readonly portfolio: GridPortfolio;
  readonly capital: number;
  readonly exchange: string;
}

/** What all grids of the exchange would have together. */
export const PortfolioPart = memo(function PortfolioPart({ portfolio, capital, exchange }: PortfolioPartProps) {
  const { equity, active, total, cap, mostAllowed, isBlocked } = portfolio;
  const t = useTranslate();
  const share = (amount: number) =>
    equity !== null && equity > 0 ? `${formatDecimals((amount / equity) * 100, 0)}%` : '—';
  const status = equity === null ? 'pfStatusUnknown' : isBlocked ? 'pfStatusBlocked' : 'pfStatusOk';
  const row = (amount: number) => (
    <>
      {formatUsd(amount)} <span className="mu">({share(amount)})</span>
    </>
  );
  return (
    <section>
      <PanelHead title={t('gridBuilder.portfolioCheck')} />
      <dl className="body">
        <KeyValue label={t('gridBuilder.pfAccountEquity', { exchange })}>{formatUsd(equity)}</KeyValue>
        <KeyValue label={t('gridBuilder.pfActiveBots')}>{row(active)}</KeyValue>
        <KeyValue label={t('gridBuilder.pfNewBot')}>{row(capital)}</KeyValue>
        <KeyValue label={t('gridBuilder.pfTotalAfter')} strong>
          <span className={isBlocked ? 'dn' : undefined}>{row(total)}</span>
        </KeyValue>
        {cap === null ? (
          <KeyValue
            label={
              <>
                {t('gridBuilder.pfNoCap')} <InfoBadge text={t('gridBuilder.pfNoCapInfo')} />
              </>
            }
          >
            {t('gridBuilder.pfNoCapValue')}
          </KeyValue>
        ) : (
          <KeyValue label={t('gridBuilder.pfMaximum', { pct: formatDecimals(Number(cap) * 100, 0) })}>
            {formatUsd(mostAllowed)}
          </KeyValue>
        )}
        <KeyValue label={t('gridBuilder.pfStatus')}>
          <span className={isBlocked ? 'dn' : 'up'}>{t(`gridBuilder.${status}`)}</span>
        </KeyValue>
      </dl>
    </section>
  );
});
