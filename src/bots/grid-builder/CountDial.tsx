/*
 * Sets the number of grids by typing or sliding, with the limits shared with the sizing engine as
 * ends of the scale and as the text for an empty field. Changes go through `setCount` and not
 * through the general `set`.
 */
import { memo } from 'react';
import { TypedDial } from '#bots/builder/TypedDial';
import { gridActs } from '#engines/bots/gridActs';
import type { GridPlan } from '#engines/bots/gridPlan';
import { LEAST_GRIDS, MOST_GRIDS } from '#engines/bots/gridSizing';
import { useTranslate } from '#i18n/useTranslate';
import type { GridAct } from './gridBuilderForm';

interface CountDialProps {
  /**
   * Taken from the plan itself, unlike leverage and capital, which are read from `plan.settings`.
   */
  readonly gridCount: GridPlan['gridCount'];
  readonly fault: GridPlan['faults']['gridCount'];
  readonly act: GridAct;
}

export const CountDial = memo(function CountDial({ gridCount, fault, act }: CountDialProps) {
  const t = useTranslate();
  return (
    <TypedDial
      label={t('gridBuilder.gridCountLabel')}
      help={t('gridBuilder.infoGridCount')}
      unit={t('gridBuilder.gridUnit')}
      off={`${LEAST_GRIDS}–${MOST_GRIDS}`}
      value={gridCount}
      fault={fault}
      onChange={(next) => act(gridActs.setCount(next))}
      min={LEAST_GRIDS}
      max={MOST_GRIDS}
      ends={[`${LEAST_GRIDS}`, `${MOST_GRIDS}`]}
      note={t('gridBuilder.fewerLargerProfit')}
    />
  );
});
