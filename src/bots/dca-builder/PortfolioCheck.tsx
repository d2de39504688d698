/*
 * Compares the capital that the DCA bots would bind with the equity of the account. All sums and
 * the verdict `isBlocked` come ready in `portfolio`; the code here only formats them and chooses
 * what to show when a figure is null. A blocked portfolio changes both the status in the head and
 * the colour class of the total.
 */
import { memo } from 'react';
import { formatDecimals } from '#core/format/decimals';
import type { DcaPortfolio } from '#engines/bots/dcaPortfolio';
import { useTranslate } from '#i18n/useTranslate';
import { KeyValue } from '#ui/KeyValue';
import { PanelHead } from '#ui/PanelHead';
import { Help } from './Help';

interface PortfolioCheckProps {
  readonly exchange: string;
  readonly portfolio: DcaPortfolio;
}

/** What all DCA bots bind together, with the new one. */
export const PortfolioCheck = memo(function PortfolioCheck({ exchange, portfolio }: PortfolioCheckProps) {
  // A null `capFraction` means that there is no cap, and the last row then says so with a help
  // text. Otherwise 0.3 is shown as 30 percent, next to `mostUsd`.
  const { equity, committed, spent, capLock, total, capFraction, mostUsd, isBlocked } = portfolio;
  const t = useTranslate();
  // Shows a dash for null, so that an unknown amount doesn't look like $0.
  const money = (amount: number | null) => (amount === null ? '—' : `$${formatDecimals(amount)}`);
  // 250 of an equity of 1000 gives 25%. The test also catches an equity of 0, which would
  // otherwise be a divisor.
  const share = (amount: number) => (
    <>
      {money(amount)} <span className="mu">({equity ? `${Math.round((amount / equity) * 100)}%` : '—'})</span>
    </>
  );
  // Shown only when the equity is known. The head tests for null, so an equity of 0 still gets a
  // status.
  const status = isBlocked ? (
    <span className="dn sm">{t('dcaBuilder.statusBlocked')}</span>
  ) : (
    <span className="up sm">{t('dcaBuilder.statusOk')}</span>
  );
  return (
    <section>
      <PanelHead
        title={t('dcaBuilder.portfolioCheckHeading')}
        end={equity === null ? <span className="mu sm">{t('dcaBuilder.equityNotRead')}</span> : status}
      />
      <dl>
        <KeyValue label={t('dcaBuilder.accountEquity', { exchange })}>{money(equity)}</KeyValue>
        <KeyValue label={t('dcaBuilder.activeDcaCommitment')}>{share(committed)}</KeyValue>
        <KeyValue label={t('dcaBuilder.realSpent')}>{share(spent)}</KeyValue>
        <KeyValue label={t('dcaBuilder.newBotCapitalLock')}>{share(capLock)}</KeyValue>
        <KeyValue strong label={t('dcaBuilder.totalCommitmentAfterDeploy')}>
          <span className={isBlocked ? 'dn' : undefined}>{share(total)}</span>
        </KeyValue>
        {capFraction === null ? (
          <KeyValue
            label={
              <>
                {t('dcaBuilder.maximumNoCap')}
                <Help about={t('dcaBuilder.maximumNoCap')} text={t('dcaBuilder.noCapInfo')} />
              </>
            }
          >
            {t('dcaBuilder.noCapValue')}
          </KeyValue>
        ) : (
          <KeyValue label={t('dcaBuilder.maximumEquityPct', { pct: Math.round(Number(capFraction) * 100) })}>
            {money(mostUsd)}
          </KeyValue>
        )}
      </dl>
    </section>
  );
});
