/*
 * Draws the account's equity, its split between main and bot accounts, and the unrealised profit
 * as amounts and as a curve. The equity summary supplies the worth and the split, while
 * useUnrealised supplies the profit and passes it on to the curve, so the curve can end at the
 * same total that is displayed. The worth is also the base of each percentage. Unknown values stay
 * null down to Figure and are not shown as zero.
 */
import type { ReactNode } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { equitySummaryQuery } from '#core/data/equity';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useKeptHeight } from '#dashboard/useKeptHeight';
import { useTranslate } from '#i18n/useTranslate';
import type { EquitySummary } from '#records/equity';
import { Curve } from '#ui/Curve';
import { Dot } from '#ui/Dot';
import { FailedState } from '#ui/FailedState';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';
import { Skeleton } from '#ui/Skeleton';
import { useUnrealised } from './useUnrealised';
import { useUnrealisedCurve } from './useUnrealisedCurve';
import './equityPanel.css';

interface ChangeProps {
  /** Null while unknown. */
  readonly amount: number | null;
  /** Base of the percentage, which is left out if this is missing or 0. */
  readonly of: number | null | undefined;
}

/** "▲ $179.00 (+1.03%)" */
function Change({ amount, of: whole }: ChangeProps) {
  // This must come before the comparison below, because null >= 0 is true in JavaScript and would
  // show an unknown amount as a gain.
  if (amount === null) return <Figure text={null} />;
  // Zero counts as up and gets ▲ and a plus sign.
  const isUp = amount >= 0;
  // An amount of −50 on a worth of 2000 gives −2.5. The percentage keeps its own minus, while the
  // dollar figure is made absolute because the arrow shows its direction. A base of 0 or less
  // gives no percentage, which also avoids a division by zero.
  const percent = whole && whole > 0 ? (amount / whole) * 100 : null;
  return (
    <span className={isUp ? 'equity-change up' : 'equity-change dn'}>
      <i className={isUp ? 'gl' : 'gl v'}>{isUp ? '▲' : '▼'}</i> <Figure text={formatUsd(Math.abs(amount))} />
      {percent !== null && (
        <>
          {' '}
          <Figure className="sm" text={`(${isUp ? '+' : ''}${formatDecimals(percent)}%)`} />
        </>
      )}
    </span>
  );
}

/** Balances of the main accounts and of the bots' own accounts. Null if the latter are empty or missing. */
function walletSplit(slots: EquitySummary['per_exchange_slot'] | undefined) {
  // Amounts that are not numbers count as 0. With bot amounts of 100 and 50 and manual amounts of
  // 900 and null, the result is a main balance of 900 and a bot balance of 150.
  const sumOf = (slot: 'manual' | 'bot') =>
    Object.values(slots ?? {}).reduce((total, amounts) => total + (numberOrNull(amounts[slot]) ?? 0), 0);
  const bot = sumOf('bot');
  // On null the panel shows the total worth as the main balance and leaves out the line for bots.
  return bot > 0 ? { main: sumOf('manual'), bot } : null;
}

/** Equity, how it is split over the accounts, and the unrealised profit with its curve. */
export function EquityPanel() {
  const t = useTranslate();
  const equity = useServiceQuery(equitySummaryQuery());
  const unrealised = useUnrealised();
  const curve = useUnrealisedCurve(unrealised);
  const { manual, bots, total } = unrealised;
  // Null is tested first so that an unknown total stays quiet. A total of exactly 0 is 'bull', in
  // line with the arrow in Change.
  const tone = total === null ? 'quiet' : total >= 0 ? 'bull' : 'bear';
  const worth = numberOrNull(equity.data?.equity_usd);
  const split = walletSplit(equity.data?.per_exchange_slot);
  const kept = useKeptHeight('equity');

  let sum: ReactNode = <Figure text={formatUsd(worth)} />;
  if (equity.isLoading) sum = <Skeleton width="8ch" height={32} />;

  // The failure takes over the panel only if there is nothing to show. With earlier data the panel
  // stays and is marked as outdated. All hooks are called above, so this return does not change
  // their order.
  if (equity.isError && !equity.data) {
    return (
      <section className="equity" aria-label={t('dash.equity')}>
        <div className="worth">
          <span className="lab">{t('dash.equity')}</span>
          <Figure text={null} />
        </div>
        <FailedState title={t('dash.equityLoadError')} retrying={equity.isFetching} onRetry={() => equity.refetch()} />
      </section>
    );
  }
  // The props from useKeptHeight go to the full panel only, not to the failed one.
  return (
    <section {...kept} className="equity" aria-label={t('dash.equity')}>
      <div className="worth">
        <span className="lab">{t('dash.equity')}</span>
        <strong>{sum}</strong>
        {equity.isLoading || total === null ? (
          <Figure text={null} />
        ) : (
          <span>
            <Change amount={total} of={worth} /> <span className="mu sm">{t('dash.unrealizedShort')}</span>
          </span>
        )}
        {(equity.isError || unrealised.isOld) && <span className="sm wn">{t('ui.outdated')}</span>}
      </div>
      <div className="box">
        <h2>{t('dash.boxBalance')}</h2>
        <dl>
          <KeyValue label={t('dash.walletMain')}>
            <Figure text={formatUsd(split ? split.main : worth)} />
          </KeyValue>
          {split && (
            <KeyValue label={t('dash.walletBot')}>
              <Figure text={formatUsd(split.bot)} />
            </KeyValue>
          )}
        </dl>
      </div>
      <div className="box">
        <h2>
          {t('dash.boxUnrealized')} <Dot tone={tone} />
        </h2>
        <dl>
          <KeyValue label={t('dash.srcManualShort')}>
            <Change amount={manual} of={worth} />
          </KeyValue>
          <KeyValue label={t('dash.srcBotShort')}>
            <Change amount={bots} of={worth} />
          </KeyValue>
        </dl>
      </div>
      <div className="recent">
        {/* the curve has the same name for screen readers */}
        <span className="lab" aria-hidden="true">
          {t('dash.upnlCurve')}
        </span>
        <Curve values={curve} height={72} tone={tone} label={t('dash.upnlCurve')} />
      </div>
    </section>
  );
}
