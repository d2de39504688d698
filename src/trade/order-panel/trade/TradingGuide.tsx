/*
 * Lays out the costs, risk and limits of the order as rows of labels and figures. Most values come
 * from the service's preview and may be missing, so they pass through `numberOrNull` or a
 * formatter before they are shown. Comparisons between them are made once at the top of
 * `TradingGuide`, and the rows below just pick a colour or appear by the result. Funding has its
 * own component because it combines the ticker, the order and the service's clock.
 */
import { HOUR_MS } from '#base/durations';
import { numberOrNull } from '#base/numberOrNull';
import { formatPrice } from '#core/format/prices';
import { formatUsd } from '#core/format/usd';
import { serviceNow } from '#core/http/serviceClock';
import { fundingEstimate, spreadPct } from '#engines/orders/marketCosts';
import { belowLeast } from '#engines/orders/refusalOf';
import { useTranslate } from '#i18n/useTranslate';
import type { OrderPreview } from '#records/trading';
import { toDecimalText } from '#records/units';
import { LiquidationRow } from '#trade/order-panel/sizing/LiquidationRow';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';
import type { TradeDesk } from './useTradeDesk';

/**
 * Zero counts as positive: 0.01 gives "+0.0100", 0 gives "+0.0000" and -0.0125 gives "-0.0125".
 * The minus sign comes from `toFixed` itself.
 */
const signed = (number: number) => `${number >= 0 ? '+' : ''}${number.toFixed(4)}`;

/** Funding at the next settlement: the rate, its amount for this order, and the time until then. */
function Funding({ ticker, form, order }: TradeDesk) {
  const t = useTranslate();
  // An unknown rate ends the row with an empty figure, since neither the amount nor the time means
  // much without it. A rate of 0 is known and is shown.
  const rate = numberOrNull(ticker?.funding_rate);
  if (rate === null) return <Figure text={null} />;
  // The sign depends on the direction as well as the rate, so the amount is coloured by its own
  // sign and not by that of the rate. It may be null while the rate is known, and is then left
  // out.
  const estimate = fundingEstimate(ticker, form.direction, Number(order.qty), order.entry);
  // Measured against the service's clock, as the settlement time comes from there too. A missing
  // time counts as 0 and makes `left` negative, which hides the text. Otherwise hours are rounded,
  // with 1 as the least: 90 minutes left gives 2, and 20 minutes gives 1 instead of 0.
  const left = Number(ticker?.next_funding_time ?? 0) - Number(serviceNow());
  return (
    <>
      <Figure text={`${signed(rate)}%`} />
      {estimate !== null && (
        <>
          {' · '}
          <span className={estimate >= 0 ? 'up' : 'dn'}>{signed(estimate)}</span>
        </>
      )}
      {left > 0 && ` · ~${t('common.hours', { n: Math.max(1, Math.round(left / HOUR_MS)) })}`}
    </>
  );
}

/** The service's preview of the order, below the button that sends it. */
export function TradingGuide(desk: TradeDesk) {
  const t = useTranslate();
  const { form, order, ticker } = desk;
  const { preview } = order;
  const { balance } = desk.terms;
  const netReward = numberOrNull(preview?.current_rr_net);
  const leastReward = numberOrNull(preview?.min_rr);
  const fees = numberOrNull(preview?.fees_estimate);
  const netRisk = numberOrNull(preview?.risk_usdt_net);
  // A limit order has no spread row, because null removes it altogether.
  const spread = form.type === 'market' ? spreadPct(ticker) : null;
  // Both figures must be known, so a missing one never counts as too little reward. The comparison
  // uses unrounded values: 1.46 against a least of 1.5 is short, though `ratio` shows both as "1 :
  // 1.5". Equal values pass.
  const isShort = netReward !== null && leastReward !== null && netReward < leastReward;
  // An order below the exchange's minimum is excluded, since it gets its own row with the least
  // size.
  const isMarginTooHigh = order.allowedQty < order.roundedQty && !preview?.below_min;
  const ratio = (number: number | null) => (number === null ? null : `1 : ${number.toFixed(1)}`);

  // Turns the values of the refusal into a short text, from the most to the least that is known.
  function leastOrder(least: OrderPreview): string {
    // The refusal may come without values; the empty object then leaves both names undefined.
    const { qty, notional } = belowLeast(least, order.entry).values ?? {};
    // The amount in dollars is the least that the text needs. Without it the general message is
    // used, even if a quantity is known.
    if (!notional) return t('orderPanel.belowMinReject');
    return qty ? `min qty ${qty} · $${notional}` : `min notional $${notional}`;
  }

  // The equity row adds to the balance or takes from it. With a balance of 1000, a net risk of 12,
  // a reward of 30 and fees of 1, it shows 988 at the stop and 1029 at the target. Fees are
  // subtracted on the reward side alone, because the net risk already includes them. If one of
  // these figures is null, or the order adds to a position, the row is absent.
  return (
    <div className="guide">
      <dl>
        <div className="kv guide-title">
          <dt>{t('orderPanel.tradingGuide')}</dt>
          <dd className="mu">USD ↗</dd>
        </div>
        <KeyValue label={t('orderPanel.entryPriceLabel')}>
          <Figure text={order.entry > 0 ? formatPrice(order.entry) : null} />
        </KeyValue>
        <LiquidationRow preview={preview} />
        <KeyValue label={t('orderPanel.breakEvenLabel')}>
          <Figure text={formatPrice(preview?.break_even_price)} />
        </KeyValue>
      </dl>
      <dl>
        <KeyValue label={t('orderPanel.minRrSourcePolicy')}>
          <Figure text={ratio(leastReward)} />
        </KeyValue>
        <KeyValue label={t('orderPanel.riskLabel')}>
          <Figure text={formatUsd(preview?.risk_usdt)} />
        </KeyValue>
        <KeyValue strong label={t('orderPanel.riskInclFees')}>
          <Figure text={formatUsd(netRisk)} />
        </KeyValue>
        <KeyValue strong label={t('orderPanel.rrNetAfterFees')}>
          <Figure
            className={netReward === null || leastReward === null ? undefined : isShort ? 'wn' : 'up'}
            text={ratio(netReward)}
          />
        </KeyValue>
      </dl>
      <dl>
        <KeyValue label={t('orderPanel.feesRoundTrip')}>
          <Figure text={formatUsd(fees, 4)} />
        </KeyValue>
        <KeyValue label={t('orderPanel.fundingNextSettle')}>
          <Funding {...desk} />
        </KeyValue>
        {spread !== null && (
          <KeyValue label={<span title={t('orderPanel.spreadTitle')}>{t('orderPanel.spreadMarket')}</span>}>
            <Figure className={Number(spread) >= 0.1 ? 'dn' : undefined} text={`~${Number(spread).toFixed(3)}%`} />
          </KeyValue>
        )}
      </dl>
      <dl>
        <KeyValue label={preview ? `Qty ${t('orderPanel.qtyToStepSuffix')}` : 'Qty'}>
          <Figure text={toDecimalText(order.roundedQty)} />
        </KeyValue>
        {preview?.below_min && (
          <KeyValue label={t('orderPanel.belowMinExchange')}>
            <span className="dn">{leastOrder(preview)}</span>
          </KeyValue>
        )}
        {order.isStopBehindLiquidation && (
          <KeyValue label={<span className="dn">{t('orderPanel.slBehindLiqLabel')}</span>}>
            <span className="dn">{t('orderPanel.slBehindLiqDetail')}</span>
          </KeyValue>
        )}
        {form.size.isAuto && balance !== null && (
          <KeyValue label={t('orderPanel.availableLabel')}>
            <Figure text={formatUsd(balance)} />
          </KeyValue>
        )}
        {order.margin !== null && (
          <KeyValue label={isMarginTooHigh ? <span className="dn">Margin ⚠</span> : 'Margin'}>
            <Figure className={isMarginTooHigh ? 'dn' : undefined} text={formatUsd(order.margin)} />
            {isMarginTooHigh && ` · ${t('orderPanel.marginExceedsDetail', { balance: formatUsd(balance) })}`}
          </KeyValue>
        )}
        {!order.isAdding && balance !== null && netRisk !== null && order.rewardUsd !== null && fees !== null && (
          <KeyValue label={t('orderPanel.equityIfSlTp')}>
            <Figure className="dn" text={formatUsd(balance - netRisk)} />
            {' / '}
            <Figure className="up" text={formatUsd(balance + order.rewardUsd - fees)} />
          </KeyValue>
        )}
      </dl>
    </div>
  );
}
