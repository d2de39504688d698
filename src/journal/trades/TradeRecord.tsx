/*
 * Lays out the recorded figures of a trade in four sections: plan, targets, context and outcome.
 * `TradeRecord` passes single values to small row helpers, and `Target` adds the price at which a
 * target was closed. `PnlRows` splits the result into its parts below the outcome. Nothing is
 * fetched or changed here, and missing context is written as a placeholder so that its row stays.
 */
import { Check } from 'lucide-react';
import type { ReactNode } from 'react';
import { pnlParts } from '#blocks/trades/pnlParts';
import { ResultInR } from '#blocks/trades/ResultInR';
import { formatDecimals } from '#core/format/decimals';
import { formatDurationMinutes } from '#core/format/durations';
import { formatPrice } from '#core/format/prices';
import { formatUsd } from '#core/format/usd';
import { MISSING } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalTrade } from '#records/journal';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import { KeyValue } from '#ui/KeyValue';

/** Details of a trade as the service recorded them: plan, targets, context and outcome. */
export function TradeRecord({ of: trade }: { readonly of: JournalTrade }) {
  // An empty trend or exchange counts as missing, but a confluence of 0 is a value and is shown,
  // hence `??` there and `||` for the texts.
  const t = useTranslate();
  // The name completes a catalogue key, so each one used below needs an entry under
  // `journal.detail`.
  const fact = (name: string, value: ReactNode) => <KeyValue label={t(`journal.detail.${name}`)}>{value}</KeyValue>;
  return (
    <div className="record">
      <section>
        <h3>{t('journal.detail.plan')}</h3>
        <dl>
          {fact('sl', formatPrice(trade.sl))}
          {fact('riskUsd', <Figure text={formatUsd(trade.risk_usdt)} />)}
          <KeyValue label={<span title={t('journal.detail.equityPocketTip')}>{t('journal.detail.equityPocket')}</span>}>
            <Figure text={formatUsd(trade.equity_at_entry)} />
          </KeyValue>
        </dl>
      </section>
      <section>
        <h3>{t('journal.detail.tpLadder')}</h3>
        <dl>
          <Target name="TP1" price={trade.tp1} closedAt={trade.tp1_closed ? trade.tp1_close_price : undefined} />
          <Target name="TP2" price={trade.tp2} closedAt={trade.tp2_closed ? trade.tp2_close_price : undefined} />
          <Target name="TP3" price={trade.tp3} closedAt={trade.tp3_closed ? trade.tp3_close_price : undefined} />
        </dl>
      </section>
      <section>
        <h3>{t('journal.detail.context')}</h3>
        <dl>
          {fact('trendAtEntry', trade.trend || MISSING)}
          {fact('confluence', trade.confluence ?? MISSING)}
          {fact('atr', formatDecimals(trade.atr, 5))}
          {fact('exchange', trade.exchange || MISSING)}
        </dl>
      </section>
      <section>
        <h3>{t('journal.detail.outcome')}</h3>
        <dl>
          {fact('pnlPct', <Figure text={`${formatDecimals(trade.pnl_pct)}%`} />)}
          {fact('rMultiple', `${formatDecimals(trade.r_multiple)}R`)}
          {fact('holdTime', formatDurationMinutes(trade.duration_min))}
          {fact('beMoved', trade.be_moved ? t('journal.detail.beYes') : MISSING)}
        </dl>
        <PnlRows of={trade} />
      </section>
    </div>
  );
}

interface TargetProps {
  readonly name: string;
  /**
   * Planned price, shown whether or not the target was reached.
   */
  readonly price: number | null;
  /** Undefined while the target has not been reached. */
  readonly closedAt: number | null | undefined;
}

/**
 * Null and undefined differ for `closedAt`. A target that closed without a recorded price passes
 * null and still gets its check mark; one that is not closed passes undefined and shows the
 * planned price alone.
 */
function Target({ name, price, closedAt }: TargetProps) {
  return (
    <KeyValue label={name}>
      {formatPrice(price)}
      {closedAt !== undefined && (
        <span className="up">
          {' '}
          <span className="vh">✓</span>
          <Icon of={Check} size="s" /> {formatPrice(closedAt)}
        </span>
      )}
    </KeyValue>
  );
}

/** Price, fee and funding as parts of the result. Renders nothing when there was neither fee nor funding. */
function PnlRows({ of: trade }: { readonly of: JournalTrade }) {
  const t = useTranslate();
  // Null when there is nothing to split; the result then has no rows here.
  const parts = pnlParts(trade);
  if (!parts) return null;
  // The risk goes along with each amount so that it can also be expressed in R. Without `decimals`
  // the default of `ResultInR` applies.
  const row = (name: string, tip: string, amount: number, decimals?: number) => (
    <KeyValue label={<span title={t(tip)}>{name}</span>}>
      <ResultInR amount={amount} decimals={decimals} risk={trade.risk_usdt} />
    </KeyValue>
  );
  // The net result leads and the arrows mark its parts. The price part is in every split, while
  // fee and funding each appear only if known. A fee of 0 still gets its row, because just null is
  // left out. Both are written with 4 decimals, so that small amounts don't round to zero.
  return (
    <dl className="parts">
      {row('Net PnL', 'journal.detailNetPnlTip', trade.pnl)}
      {row(`↳ ${t('journal.detailPriceComponent')}`, 'journal.detailPriceComponentTip', parts.price)}
      {parts.fee !== null && row('↳ Fee', 'journal.detailFeeComponentTip', parts.fee, 4)}
      {parts.funding !== null && row('↳ Funding', 'journal.detailFundingComponentTip', parts.funding, 4)}
    </dl>
  );
}
