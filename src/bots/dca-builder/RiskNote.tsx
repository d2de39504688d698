import { memo } from 'react';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import { formatAdaptive } from '#core/format/prices';
import type { DcaRisk } from '#engines/bots/dcaRisk';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { classes } from '#ui/classes';

interface RiskNoteProps {
  readonly amount: number;
  readonly leverage: number;
  readonly direction: Direction;
  /** Margin of all orders that the capital lock pays for; null without averaging orders. */
  readonly capital: number | null;
  readonly hasRows: boolean;
  readonly risk: DcaRisk;
}

/** Distance to the liquidation price, in percent, that the price can cover on a usual day. */
const NEAR_PCT = 10;

/** Exposure of each buy and of the whole deal, and the price at which it would be liquidated. */
export const RiskNote = memo(function RiskNote(props: RiskNoteProps) {
  const { amount, leverage, direction, capital, hasRows, risk } = props;
  const { walk, liqPct, liqPrice } = risk;
  const t = useTranslate();
  if (!walk || liqPct === null || !(leverage > 1 || direction === 'short')) return null;
  const isNear = Number(liqPct) <= NEAR_PCT;
  const worded = (key: string) => t(forDirection(`dcaBuilder.${key}`, { direction }));
  const whole = (figure: number) => formatDecimals(figure, 0);
  return (
    <p className={classes('part say', isNear ? 'dn m' : walk.liqBeforeFullFill && 'wn')}>
      {isNear && '⚠️ '}
      {t(forDirection('dcaBuilder.levExposurePerBuy', { direction }), {
        lev: leverage,
        exp: whole(amount * leverage),
        margin: whole(amount),
      })}
      {capital !== null &&
        t('dcaBuilder.levExposureAllFilled', { exp: whole(capital * leverage), total: whole(capital) })}
      {'. '}
      {t('dcaBuilder.estLiquidationLabel')} {liqPrice !== null && <b className="n">≈ ${formatAdaptive(liqPrice)}</b>}
      {liqPrice !== null && ', '}
      {formatDecimals(Number(liqPct), 1)}% {worded('belowCurrentPrice')}
      {walk.liqBeforeFullFill
        ? t('dcaBuilder.beforeAvg', { n: walk.fillsBeforeLiq + 1 })
        : hasRows && t('dcaBuilder.liqAfterAllFilled')}
      {'.'}
      {isNear && ` ${t('dcaBuilder.liqHighRisk')}`}
    </p>
  );
});
