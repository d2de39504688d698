/*
 * Renders the grid's range, width, count, capital, leverage and profit as rows without a list
 * around them, so the caller must supply it, as Review does with ReviewBlock. The form values are
 * turned into numbers once at the top, and the rows calculate with those. Profit then adds the
 * figures multiplied by the leverage.
 */
import { formatDecimals } from '#core/format/decimals';
import { formatGridPrice } from '#core/format/gridTexts';
import { formatUsdInFull } from '#core/format/usd';
import { leverageOf, plain } from '#engines/bots/gridForm';
import type { GridPlan } from '#engines/bots/gridPlan';
import type { GridProfit } from '#engines/bots/gridProfit';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { KeyValue } from '#ui/KeyValue';

/** Range, size and leverage of a grid, and the profit per level. */
export function RangeRows({ plan }: { readonly plan: GridPlan }) {
  // The range row needs two positive prices, but the width also needs high above low, so a
  // reversed range shows its prices and a dash for the width. The width is half the range,
  // measured against the low price: 100 to 120 gives 20 / 100 * 50 = ±10%.
  const { bounds, gridCount, settings, profit, liquidation } = plan;
  const t = useTranslate();
  const [low, high, capital] = [plain(bounds.low), plain(bounds.high), plain(settings.capital)];
  const leverage = leverageOf(settings);
  // Capital times leverage: 500 at 3 gives 1500. Both figures, and the liquidation price if there
  // is one, show only for a leverage above 1.
  const spent = { lev: leverage, notional: formatDecimals(capital * leverage, 0) };
  return (
    <>
      <KeyValue label={t('gridBuilder.confirmRange')}>
        {low > 0 && high > 0 ? `$${formatGridPrice(low)} - $${formatGridPrice(high)}` : '—'}
      </KeyValue>
      <KeyValue label={t('gridBuilder.summaryWidth')}>
        {low > 0 && high > low ? `±${formatDecimals(((high - low) / low) * 50, 1)}%` : '—'}
      </KeyValue>
      <KeyValue label={t('gridBuilder.gridCountLabel')}>{plain(gridCount)}</KeyValue>
      <KeyValue label={t('gridBuilder.capitalLabel')}>{formatUsdInFull(capital)}</KeyValue>
      <KeyValue label={t('confirmDanger.fieldLeverage')}>
        {leverage > 1 ? (
          <span className="dn">
            {t('gridBuilder.leverageSpent', spent)}
            {liquidation && ` · ${t('gridBuilder.confirmLiq', { liq: formatGridPrice(liquidation.liqPrice) })}`}
          </span>
        ) : (
          t('gridBuilder.confirmLeverageNone')
        )}
      </KeyValue>
      {profit && (
        <KeyValue
          label={
            <>
              {t('gridBuilder.confirmProfitGrid')}{' '}
              <InfoBadge about={t('gridBuilder.confirmProfitGrid')} text={t('gridBuilder.infoProfitGrid')} />
            </>
          }
        >
          <Profit profit={profit} leverage={leverage} />
        </KeyValue>
      )}
    </>
  );
}

interface ProfitProps {
  readonly profit: GridProfit;
  readonly leverage: number;
}

/**
 * `least` and `most` are percentages before leverage. Profits that are too tight return early, in
 * the warning color and without the figures on margin.
 */
function Profit({ profit: { least, most, isTooTight }, leverage }: ProfitProps) {
  const t = useTranslate();
  const percent = (figure: number) => formatDecimals(figure, 2);
  // Compares the unrounded figures. Equal ends are written once, different ones as a range.
  const isEven = least === most;
  const text = isEven ? `~${percent(Number(least))}%` : `~${percent(Number(least))}% – ~${percent(Number(most))}%`;
  if (isTooTight) {
    return (
      <>
        <span className="dn">{text}</span> <span className="mu">· {t('gridBuilder.profitGridTooTight')}</span>
      </>
    );
  }
  // The return on the margin is the percentage times the leverage: 0.4 to 0.6 at leverage 5 gives
  // 2.00–3.00.
  const [from, to] = [percent(Number(least) * leverage), percent(Number(most) * leverage)];
  return (
    <>
      {text}
      {leverage > 1 && (
        <span className="mu">
          {' '}
          · ~{isEven ? from : `${from}–${to}`}% {t('gridBuilder.profitGridOnMargin')}
        </span>
      )}
    </>
  );
}
