/*
 * Sums up a lite plan in two panels: what the bot will do, and what happens if the price goes
 * against it. The figures come from the plan's settings, ladder and risk. Prices on the losing
 * side are written together with their distance from the first buy. A heading that asks for
 * confirmation appears only for new bots.
 */
import { memo } from 'react';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { formatDecimals } from '#core/format/decimals';
import { formatDurationMinutes } from '#core/format/durations';
import { formatAdaptive } from '#core/format/prices';
import { formatUsd, formatUsdInFull } from '#core/format/usd';
import type { DcaLitePlan } from '#engines/bots/dcaLitePlan';
import { pairToBase } from '#engines/bots/pairToBase';
import { priceShare } from '#engines/bots/priceShare';
import { useTranslate } from '#i18n/useTranslate';
import { KeyValue } from '#ui/KeyValue';
import { PanelHead } from '#ui/PanelHead';

/** Summary of the bot before it is sent, with its worst case. */
export const LiteReview = memo(({ plan }: { readonly plan: DcaLitePlan }) => {
  const t = useTranslate();
  const { settings, ladder, price, risk } = plan;
  // Without a ladder or a price there is nothing to sum up. This also rules out a price of 0, by
  // which `away` would divide.
  if (!ladder || !price) return null;

  const { pair, exchange, direction, capital, leverage, cycles, reenters, takeProfitPct, base } = settings;
  // A long loses when the price falls and a short when it rises, so the sign of a loss depends on
  // the direction.
  const [against, towards] = direction === 'short' ? ['+', '−'] : ['−', '+'];
  // Distance in percent from the first buy to the average entry price once the ladder has filled.
  const average = Number(ladder.avgDevPct);
  // `away` drops the sign of the difference and puts the losing side's sign in front, so it suits
  // only prices on that side. From a first buy at 100, a long's price of 96 gives "−4.0%", and a
  // short's price of 104 gives "+4.0%".
  const averagePrice = price * priceShare(average, direction);
  /** Distance from the first buy to a price on the losing side: "−4.0%". */
  const away = (at: number) => `${against}${formatDecimals(Math.abs(at / price - 1) * 100, 1)}%`;
  // The stop loss row and the liquidation row have separate sources for their fill counts:
  // `earlyEnd` for the first, and only if the stop loss is what ends the deal, `walk` for the
  // second. The liquidation row needs both `walk` and a price.
  const { slPrice, walk, liqPrice, earlyEnd } = risk;
  // Names the first averaging order that is not reached: after 3 fills, that is number 4.
  const beforeAvg = (fills: number) => ` · ${t('dcaLite.beforeAvg', { n: fills + 1 })}`;
  const coin = pairToBase(pair);
  return (
    <>
      {plan.isNew && (
        <PanelHead title={t('dcaBuilder.confirmHeading')}>
          <span className="hint">{t('dcaBuilder.confirmLead')}</span>
        </PanelHead>
      )}
      <div className="build">
        <section className="summary">
          <PanelHead title={t('dcaLite.confirmSummary')} />
          <dl className="body">
            <KeyValue label={t('dcaBuilder.pairLabel')}>
              <CoinIcon symbol={coin} alt="" /> {coin}/USDT · {exchange} Perp
            </KeyValue>
            <KeyValue label={t('dcaBuilder.leverageLabel')}>
              {leverage > 1 ? `${leverage}× · ${formatUsdInFull(capital * leverage)}` : t('dcaBuilder.crLeverageNone')}
            </KeyValue>
            <KeyValue label={t('confirmDanger.fieldMode')}>
              {t(cycles ? 'dcaLite.cycleOn' : 'dcaLite.cycleOff')}
              {cycles && reenters && ` · ${formatDurationMinutes(settings.intervalMinutes)}`} · TP {towards}
              {formatDecimals(Number(takeProfitPct), 1)}%
            </KeyValue>
            <KeyValue label={t('dcaLite.confirmAvg')}>
              {formatAdaptive(averagePrice)} · {away(averagePrice)}
            </KeyValue>
          </dl>
        </section>
        <section className="summary">
          <PanelHead title={t('dcaLite.confirmWorstCase')} />
          <dl className="body">
            <KeyValue label={t('dcaLite.modal')}>
              {formatUsdInFull(capital)} · {t('dcaBuilder.previewBase')} {formatUsd(base)}
            </KeyValue>
            {slPrice !== null && (
              <KeyValue label={t('dcaBuilder.hardSlLabel')}>
                {formatAdaptive(slPrice)} · {away(slPrice)}
                {earlyEnd?.by === 'stopLoss' && <span className="wn">{beforeAvg(earlyEnd.fills)}</span>}
              </KeyValue>
            )}
            {walk && liqPrice !== null && (
              <KeyValue label={t('dcaBuilder.estLiquidationLabel')}>
                ≈ {formatAdaptive(liqPrice)} · {away(liqPrice)}
                {walk.liqBeforeFullFill && beforeAvg(walk.fillsBeforeLiq)}
              </KeyValue>
            )}
          </dl>
          <div className="body hint">
            {slPrice === null && <p className="dn">{t('dcaLite.confirmNoSl')}</p>}
            {(slPrice ?? liqPrice) !== null && <p>{t('dcaLite.slNote')}</p>}
            <p>{t('dcaBuilder.feeNote', { pct: String(risk.feePct), usd: formatDecimals(risk.feeUsd) })}</p>
            {risk.isThin && <p className="wn">{t('dcaBuilder.feeThinWarn')}</p>}
          </div>
        </section>
      </div>
    </>
  );
});
