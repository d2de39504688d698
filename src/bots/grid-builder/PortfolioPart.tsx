/*
 * Lists the account equity, the amounts of the active bots, the new bot and both together, then
 * the cap and a verdict. Sums, cap and verdict arrive ready in `portfolio`; only the percentages
 * are worked out here. Equity can be null, and the status, the shares and the cap row each have
 * their own way to show that.
 */
import { memo } from 'react';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import type { GridPortfolio } from '#engines/bots/gridPortfolio';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { KeyValue } from '#ui/KeyValue';
import { PanelHead } from '#ui/PanelHead';

/**
 * The order of the checks matters: without equity the status is unknown, even if `isBlocked` is
 * set. `text` is a translation key and `tone` a CSS class.
 */
function statusOf({ equity, isBlocked }: GridPortfolio) {
  if (equity === null) return { text: 'gridBuilder.pfStatusUnknown', tone: 'mu' };
  if (isBlocked) return { text: 'gridBuilder.pfStatusBlocked', tone: 'dn' };
  return { text: 'gridBuilder.pfStatusOk', tone: 'up' };
}

interface PortfolioPartProps {
  readonly portfolio: GridPortfolio;
  readonly capital: number;
  readonly exchange: string;
}

/** What all grids of the exchange would have together. */
export const PortfolioPart = memo(function PortfolioPart({ portfolio, capital, exchange }: PortfolioPartProps) {
  // `cap` is a fraction of 1, so 0.3 appears as 30 in the label. If it is null, the row says that
  // there is no cap, or shows a dash without an info badge when the equity is unknown too.
  const { equity, active, total, cap, mostAllowed, isBlocked } = portfolio;
  const t = useTranslate();
  const status = statusOf(portfolio);
  return (
    <section>
      <PanelHead title={t('gridBuilder.portfolioCheck')} />
      <dl className="body">
        <KeyValue label={t('gridBuilder.pfAccountEquity', { exchange })}>{formatUsd(equity)}</KeyValue>
        <Part label="gridBuilder.pfActiveBots" amount={active} equity={equity} />
        <Part label="gridBuilder.pfNewBot" amount={capital} equity={equity} />
        <Part label="gridBuilder.pfTotalAfter" amount={total} equity={equity} isTotal isBlocked={isBlocked} />
        {cap === null ? (
          <KeyValue
            label={
              <>
                {t('gridBuilder.pfNoCap')} {equity !== null && <InfoBadge text={t('gridBuilder.pfNoCapInfo')} />}
              </>
            }
          >
            {equity === null ? '—' : t('gridBuilder.pfNoCapValue')}
          </KeyValue>
        ) : (
          <KeyValue label={t('gridBuilder.pfMaximum', { pct: formatDecimals(Number(cap) * 100, 0) })}>
            {formatUsd(mostAllowed)}
          </KeyValue>
        )}
        <KeyValue label={t('gridBuilder.pfStatus')}>
          <span className={status.tone}>{t(status.text)}</span>
        </KeyValue>
      </dl>
    </section>
  );
});

interface PartProps {
  readonly label: string;
  readonly amount: number;
  readonly equity: number | null;
  readonly isTotal?: boolean;
  /**
   * Colors the amount like the blocked status. Only the total row passes it.
   */
  readonly isBlocked?: boolean;
}

/** An amount, and its share of the equity. */
const Part = memo(function Part({ label, amount, equity, isTotal, isBlocked }: PartProps) {
  const t = useTranslate();
  // Without positive equity there is a dash instead of a division by zero. 250 of 1000 gives 25%,
  // and shares above 100% aren't clipped: 1500 of 1000 gives 150%.
  const share = equity !== null && equity > 0 ? `${formatDecimals((amount / equity) * 100, 0)}%` : '—';
  return (
    <KeyValue label={t(label)} strong={isTotal}>
      <span className={isBlocked ? 'dn' : undefined}>
        {formatUsd(amount)} <span className="mu">({share})</span>
      </span>
    </KeyValue>
  );
});
