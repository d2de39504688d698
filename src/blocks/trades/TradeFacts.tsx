/*
 * Lists the facts of one journal trade as label and value pairs, from its pair and direction to
 * its id. The net result comes first among the amounts, followed by the price, fee and funding
 * parts if `pnlParts` finds a fee or funding worth showing. Result and parts are all measured
 * against the same `risk_usdt`, so their R multiples can be compared. Entry and exit go through
 * `FillPrice`, which prefers the filled price and mentions the planned one if the two differ
 * noticeably.
 */
import type { ReactNode } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { closeReasonShortLabel } from '#core/format/closeReasons';
import { formatDecimals } from '#core/format/decimals';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { formatUsd } from '#core/format/usd';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalTrade } from '#records/journal';
import { CopyButton } from '#ui/CopyButton';
import { KeyValue } from '#ui/KeyValue';
import { Side } from '#ui/Side';
import { Source } from '#ui/Source';
import { Outcome } from './Outcome';
import { pnlParts } from './pnlParts';
import { ResultInR } from './ResultInR';
import './tradeFacts.css';
import { tradeDirection } from './tradeDirection';

/**
 * Looks that a source can have. The trade's source is matched in lower case, so "GRID" gets
 * 'grid'. An unknown word gets the look of 'manual' but keeps its own text.
 */
const SOURCES = ['manual', 'auto', 'grid', 'dca'] as const;

/** Result of a trade, and the parts that it consists of. */
export function TradeFacts({ of: trade }: { readonly of: JournalTrade }) {
  const t = useTranslate();
  const { id, time, pair, base, source, qty, entry, exit, fill_entry, fill_exit, pnl, rr, outcome } = trade;
  // Missing risk becomes 0, and the risk row is left out for both.
  const risk = numberOrNull(trade.risk_usdt) ?? 0;
  // Null if neither fee nor funding counts. The result is then labelled as plain PnL instead of
  // net PnL, and no part rows follow.
  const parts = pnlParts(trade);

  // `label` is finished text, while `title` is a translation key. With a pnl of 95, a fee of -4
  // and funding of -1, the price part is 100. At a risk of 50 the rows read 2R, -0.08R and -0.02R,
  // which add up to the 1.9R of the net result.
  const part = (label: string, title: string, amount: number, decimals?: number) => (
    <KeyValue label={<span className="pnl-part" title={t(title)}>{`↳ ${label}`}</span>}>
      <ResultInR amount={amount} decimals={decimals} risk={trade.risk_usdt} />
    </KeyValue>
  );

  // `parts?.fee && …` can't print a stray 0, because `pnlParts` turns amounts that small into
  // null, and React renders nothing for null.
  return (
    <dl className="trade-facts">
      <KeyValue label={t('positionsCard.kvPair')}>{pair}</KeyValue>
      <KeyValue label={t('positionsCard.kvArah')}>
        <Side of={tradeDirection(trade)} />
      </KeyValue>
      <KeyValue label={t('positionsCard.colSource')}>
        {source ? (
          <Source of={SOURCES.find((kind) => kind === source.toLowerCase()) ?? 'manual'}>{source}</Source>
        ) : (
          '—'
        )}
      </KeyValue>
      <KeyValue label={t('positionsCard.colQty')}>
        {formatQuantity(qty, qty < 1 ? 4 : 2)} {base}
      </KeyValue>
      <KeyValue label={<Hint text={fill_entry !== null && t('positionsCard.fillTitle')}>Entry</Hint>}>
        <FillPrice filled={fill_entry} planned={entry} />
      </KeyValue>
      <KeyValue label={<Hint text={fill_exit !== null && t('positionsCard.fillTitle')}>Exit</Hint>}>
        <FillPrice filled={fill_exit} planned={exit} />
      </KeyValue>
      <KeyValue
        strong
        label={
          <Hint text={t('positionsCard.netPnlTitle')}>
            {t(parts ? 'positionsCard.kvNetPnl' : 'positionsCard.colPnl')}
          </Hint>
        }
      >
        <ResultInR amount={pnl} risk={trade.risk_usdt} />
      </KeyValue>
      {parts && part(t('positionsCard.breakdownPrice'), 'positionsCard.breakdownPriceTitle', parts.price)}
      {parts?.fee && part('Fee', 'positionsCard.breakdownFeeTitle', parts.fee, 4)}
      {parts?.funding && part('Funding', 'positionsCard.breakdownFundingTitle', parts.funding, 4)}
      {risk > 0 && <KeyValue label={t('positionsCard.kvRisk')}>{formatUsd(risk)}</KeyValue>}
      <KeyValue label={<Hint text={t('positionsCard.rrTitle')}>RR</Hint>}>{formatDecimals(rr)}</KeyValue>
      <KeyValue label={t('positionsCard.colOutcome')}>
        <Outcome of={outcome} />
      </KeyValue>
      <KeyValue label={t('positionsCard.colClose')}>{closeReasonShortLabel(trade.close_reason)}</KeyValue>
      <KeyValue label={<Hint text={t('positionsCard.closedTitle')}>{t('positionsCard.kvClosed')}</Hint>}>
        {time}
      </KeyValue>
      <KeyValue label={<Hint text={t('positionsCard.idTitle')}>ID</Hint>}>
        <span className="trade-id">{id}</span>
        <CopyButton text={id} label={t('positionsCard.btnCopyIdTitle')} />
      </KeyValue>
    </dl>
  );
}

/**
 * Accepts false so that callers can write `condition && t(…)`. False and an empty text both become
 * undefined, which leaves the title attribute out.
 */
function Hint({ text, children }: { readonly text: string | false; readonly children: ReactNode }) {
  return <span title={text || undefined}>{children}</span>;
}

/** Smallest difference between fill and planned price that is shown, as a share of the planned price. */
const WORTH_TELLING = 0.00001;

/**
 * Falls back to the planned price only if the fill is null; a fill of 0 would be shown as it is.
 */
function FillPrice({ filled, planned }: { readonly filled: number | null; readonly planned: number | null }) {
  const t = useTranslate();
  // Both prices must be present: `Number(null)` is 0, so a missing one would look like a large
  // difference. The limit scales with the price. For a planned 60,000 it is 0.6, so a fill at
  // 60,000.5 stands alone, while one at 60,001 is followed by the planned price.
  const differs =
    numberOrNull(filled) !== null &&
    numberOrNull(planned) !== null &&
    Math.abs(Number(filled) - Number(planned)) > Math.abs(Number(planned)) * WORTH_TELLING;
  return (
    <>
      {formatPrice(filled ?? planned)}
      {differs && (
        <small className="mu">
          {' '}
          {t('positionsCard.signalLabel')} {formatPrice(planned)}
        </small>
      )}
    </>
  );
}
