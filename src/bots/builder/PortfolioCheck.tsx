/*
 * Shows how much of the account's equity the bots of one kind tie up, before and after the new one
 * joins them. Sums, limit and verdict arrive finished in `portfolio`; this component only adds
 * percentages and picks the wording. Unknown equity replaces the verdict in the head and turns the
 * percentages into dashes, but the amounts remain.
 */
import { memo } from 'react';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import type { BotPortfolio } from '#engines/bots/botPortfolio';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { KeyValue } from '#ui/KeyValue';
import { PanelHead } from '#ui/PanelHead';

/**
 * Wording by `kind` of the portfolio. Both sets need the same keys, since the component reads them
 * without knowing which kind it got.
 */
const TEXTS = {
  grid: {
    title: 'gridBuilder.portfolioCheck',
    unknown: 'gridBuilder.pfStatusUnknown',
    blocked: 'gridBuilder.pfStatusBlocked',
    ok: 'gridBuilder.pfStatusOk',
    equity: 'gridBuilder.pfAccountEquity',
    active: 'gridBuilder.pfActiveBots',
    added: 'gridBuilder.pfNewBot',
    total: 'gridBuilder.pfTotalAfter',
    most: 'gridBuilder.pfMaximum',
    noCap: 'gridBuilder.pfNoCap',
    noCapInfo: 'gridBuilder.pfNoCapInfo',
    noCapValue: 'gridBuilder.pfNoCapValue',
  },
  dca: {
    title: 'dcaBuilder.portfolioCheckHeading',
    unknown: 'dcaBuilder.equityNotRead',
    blocked: 'dcaBuilder.statusBlocked',
    ok: 'dcaBuilder.statusOk',
    equity: 'dcaBuilder.accountEquity',
    active: 'dcaBuilder.activeDcaCommitment',
    added: 'dcaBuilder.newBotCapitalLock',
    total: 'dcaBuilder.totalCommitmentAfterDeploy',
    most: 'dcaBuilder.maximumEquityPct',
    noCap: 'dcaBuilder.maximumNoCap',
    noCapInfo: 'dcaBuilder.noCapInfo',
    noCapValue: 'dcaBuilder.noCapValue',
  },
} as const;

/**
 * Memoised below, so the owner should pass the same `portfolio` object until its numbers change.
 */
interface PortfolioCheckProps {
  readonly exchange: string;
  readonly portfolio: BotPortfolio;
}

/** Capital that all bots of one kind commit on the exchange, with and without the new one. */
export const PortfolioCheck = memo(function PortfolioCheck({ exchange, portfolio }: PortfolioCheckProps) {
  // Two nulls decide which lines appear. A null `spent` hides its line. A `cap` is a fraction, so
  // 0.5 is labelled as 50%; a null `cap` shows the line that there is no maximum, but only once
  // the equity is known.
  const { kind, equity, active, spent, added, total, cap, mostAllowed, isBlocked } = portfolio;
  const t = useTranslate();
  const texts = TEXTS[kind];
  // Amount with its share of the equity: 250 of 1,000 gives 25%. Equity of null or zero gives a
  // dash, which also avoids a division by zero.
  const share = (amount: number) => (
    <>
      {formatUsd(amount)}{' '}
      <span className="mu">({equity ? `${formatDecimals((amount / equity) * 100, 0)}%` : '—'})</span>
    </>
  );
  // Used only while the equity is known. The total below takes its colour from `isBlocked` in
  // either case.
  const status = isBlocked ? <span className="dn">{t(texts.blocked)}</span> : <span className="up">{t(texts.ok)}</span>;
  return (
    <section>
      <PanelHead
        title={t(texts.title)}
        end={<span className="sm">{equity === null ? <span className="mu">{t(texts.unknown)}</span> : status}</span>}
      />
      <dl className="body">
        <KeyValue label={t(texts.equity, { exchange })}>{formatUsd(equity)}</KeyValue>
        <KeyValue label={t(texts.active)}>{share(active)}</KeyValue>
        {spent !== null && <KeyValue label={t('dcaBuilder.realSpent')}>{share(spent)}</KeyValue>}
        <KeyValue label={t(texts.added)}>{share(added)}</KeyValue>
        <KeyValue strong label={t(texts.total)}>
          <span className={isBlocked ? 'dn' : undefined}>{share(total)}</span>
        </KeyValue>
        {cap !== null && (
          <KeyValue label={t(texts.most, { pct: formatDecimals(Number(cap) * 100, 0) })}>
            {formatUsd(mostAllowed)}
          </KeyValue>
        )}
        {cap === null && equity !== null && (
          <KeyValue
            label={
              <>
                {t(texts.noCap)} <InfoBadge about={t(texts.noCap)} text={t(texts.noCapInfo)} />
              </>
            }
          >
            {t(texts.noCapValue)}
          </KeyValue>
        )}
      </dl>
    </section>
  );
});
