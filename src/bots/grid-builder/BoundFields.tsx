/*
 * Draws the two price fields of the grid range from one template. The names `low` and `high`
 * select the label, the price and the fault alike, and go back through `act` with each change, so
 * one handler serves both fields.
 */
import { memo } from 'react';
import { gridActs } from '#engines/bots/gridActs';
import type { GridBounds } from '#engines/bots/gridChoices';
import type { GridFaults } from '#engines/bots/gridFaults';
import { handyStep } from '#engines/orders/handyStep';
import { useTranslate } from '#i18n/useTranslate';
import { NumberField } from '#ui/NumberField';
import type { GridAct } from './gridBuilderForm';

/**
 * `as const` keeps the keys as literal types, so `which` can index this map as well as `bounds`
 * and `faults`.
 */
const NAMES = { low: 'gridBuilder.lowLabel', high: 'gridBuilder.highLabel' } as const;

interface BoundFieldsProps {
  readonly bounds: GridBounds;
  /**
   * `low` and `high` must keep the names used in `bounds`: the component gathers them with a rest
   * pattern and looks them up by the same key.
   */
  readonly low: GridFaults['low'];
  readonly high: GridFaults['high'];
  /** Market price; null while unknown. */
  readonly near: number | null;
  readonly act: GridAct;
}

/** Fields for the lowest and the highest price of the grid. A price counts once it is typed completely. */
export const BoundFields = memo(function BoundFields({ bounds, near, act, ...faults }: BoundFieldsProps) {
  const t = useTranslate();
  return (
    <div className="bounds">
      {(['low', 'high'] as const).map((which) => {
        // The price can be the word `unclear` instead of a number. The fault is held back then, so
        // no error appears over a half-typed price.
        const [price, fault] = [bounds[which], faults[which]];
        return (
          <NumberField
            key={which}
            label={t(NAMES[which])}
            isPatient
            near={near ?? 0}
            keepsUnclear
            off="—"
            step={handyStep(price)}
            error={price !== 'unclear' && fault && t(fault.key, fault.values)}
            value={price}
            onChange={(next) => act(gridActs.setBound(which, next))}
          />
        );
      })}
    </div>
  );
});
