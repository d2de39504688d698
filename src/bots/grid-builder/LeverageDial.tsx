/*
 * Sets the leverage by typing or sliding and notes the resulting buying power. No leverage is
 * stored as null and not as 1, so the slider translates its lowest position.
 */
import { memo } from 'react';
import { TypedDial } from '#bots/builder/TypedDial';
import { formatDecimals } from '#core/format/decimals';
import { gridActs } from '#engines/bots/gridActs';
import type { GridPlan } from '#engines/bots/gridPlan';
import { useTranslate } from '#i18n/useTranslate';
import type { GridAct } from './gridBuilderForm';

/**
 * `LEAST` doubles as the slider's position for "no leverage": sliding to 1 stores null, sliding to
 * 2 stores 2. Typed values skip this step.
 */
const [LEAST, MOST] = [1, 20];

interface LeverageDialProps {
  /**
   * Null means no leverage; the field then shows its "off" text, and the `×` is dropped.
   */
  readonly leverage: GridPlan['settings']['leverage'];
  /** Capital times leverage. */
  readonly notional: number;
  readonly fault: GridPlan['faults']['leverage'];
  readonly act: GridAct;
}

export const LeverageDial = memo(function LeverageDial({ leverage, notional, fault, act }: LeverageDialProps) {
  const t = useTranslate();
  return (
    <TypedDial
      label={t('gridBuilder.leverageLabel')}
      help={t('gridBuilder.infoLeverage')}
      unit={leverage === null ? '' : '×'}
      off={t('gridBuilder.leverageNone')}
      value={leverage}
      fault={fault}
      onChange={(next) => act(gridActs.set({ leverage: next }))}
      onSlide={(next) => act(gridActs.set({ leverage: next > LEAST ? next : null }))}
      min={LEAST}
      max={MOST}
      ends={[`${LEAST}×`, `${MOST}×`]}
      note={`${t('gridBuilder.summaryBuyingPower')} $${formatDecimals(notional, 0)}`}
    />
  );
});
