/*
 * Explains in one paragraph what leverage means for the grid. With a liquidation estimate it
 * states the position size, margin and liquidation price, followed by how the fills and the stop
 * loss relate to that price. The general warning about leverage appears in either case.
 */
import { memo } from 'react';
import { formatDecimals } from '#core/format/decimals';
import { formatGridPrice } from '#core/format/gridTexts';
import type { GridPlan } from '#engines/bots/gridPlan';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';

interface LeverageRiskProps {
  readonly leverage: number;
  readonly capital: number;
  /**
   * Null while unknown. The drop to liquidation is added only for a known price above the
   * liquidation price: at 100 with liquidation at 80 it reads 20.0%.
   */
  readonly price: number | null;
  /**
   * Without an estimate just the general warning remains.
   */
  readonly liquidation: GridPlan['liquidation'];
  readonly trailsDown: boolean;
}

/** Estimated liquidation price of the grid, and whether its stop loss comes first. */
export const LeverageRisk = memo(function LeverageRisk(props: LeverageRiskProps) {
  const { leverage, capital, price, liquidation, trailsDown } = props;
  const t = useTranslate();
  return (
    <p className="hint">
      {liquidation && (
        <>
          <span className="dn">
            {t('gridBuilder.leverageLiqReadout', {
              notional: formatDecimals(capital * leverage, 0),
              margin: formatDecimals(capital, 0),
              liq: formatGridPrice(liquidation.liqPrice),
            })}
            {price !== null &&
              liquidation.liqPrice < price &&
              t('gridBuilder.liqDropSuffix', { drop: formatDecimals((1 - liquidation.liqPrice / price) * 100, 1) })}
            .
          </span>{' '}
          <Scenario liquidation={liquidation} trailsDown={trailsDown} />{' '}
        </>
      )}
      {t('gridBuilder.leverageRiskWarn', { lev: leverage })}
    </p>
  );
});

interface ScenarioProps {
  readonly liquidation: NonNullable<GridPlan['liquidation']>;
  readonly trailsDown: boolean;
}

/**
 * Says whether all levels fill before liquidation or just `k` of `n`, then adds the stop loss and
 * trailing notes that apply.
 */
function Scenario({ liquidation, trailsDown }: ScenarioProps) {
  const { fillsBeforeLiq: k, totalLevels: n, liqBeforeAllFills, slPrice, slSavesFirst } = liquidation;
  const t = useTranslate();
  // Compares with `false` on purpose: a value that is null or undefined must not colour the text
  // as bad.
  const isBad = liqBeforeAllFills || slSavesFirst === false;
  // Anything but a true `slSavesFirst` selects the "unreachable" text, which is harmless without a
  // stop loss, as the sentence is printed only if `slPrice` is set.
  const stop = slSavesFirst ? 'gridBuilder.liqSlFirst' : 'gridBuilder.liqSlUnreachable';
  return (
    <span className={classes(isBad && 'dn')}>
      {liqBeforeAllFills ? t('gridBuilder.liqScenarioEarly', { k, n }) : t('gridBuilder.liqScenarioAll', { n })}
      {slPrice !== null && ` ${t(stop, { sl: formatGridPrice(slPrice) })}`}
      {trailsDown && ` ${t('gridBuilder.liqTrailingNote')}`}
    </span>
  );
}
