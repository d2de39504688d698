/*
 * Lets the user choose how a grid's capital is spread over its levels, and type a multiplier if
 * the choice is custom. The component holds no state: both values come from the settings, and each
 * change is sent through act as an update of one setting.
 */
import type { TypedNumber } from '#base/TypedNumber';
import { gridActs } from '#engines/bots/gridActs';
import { GRID_ALLOCATIONS, type GridAllocation, USUAL_MULTIPLIER } from '#engines/bots/gridChoices';
import type { GridFaults } from '#engines/bots/gridFaults';
import { useTranslate } from '#i18n/useTranslate';
import { FieldFrame } from '#ui/FieldFrame';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';
import type { GridAct } from './gridBuilderForm';

/**
 * The mapped type asks for a text for each allocation, so adding one without a key here fails to
 * compile.
 */
export const GRID_ALLOCATION_KEYS: { readonly [Allocation in GridAllocation]: string } = {
  equal: 'gridBuilder.allocModeEqual',
  'martingale_1.3': 'gridBuilder.allocModeMart13',
  'martingale_1.5': 'gridBuilder.allocModeMart15',
  custom: 'gridBuilder.allocModeCustom',
};

interface AllocationFieldProps {
  readonly allocation: GridAllocation;
  /**
   * Can be 'unclear' while the typed text isn't a usable number.
   */
  readonly multiplier: TypedNumber;
  /**
   * Held back while the multiplier is 'unclear', so a half-typed number doesn't show this message.
   */
  readonly fault: GridFaults['multiplier'];
  readonly act: GridAct;
}

/** Choice of how the capital is spread over the levels. */
export function AllocationField({ allocation, multiplier, fault, act }: AllocationFieldProps) {
  const t = useTranslate();
  // Choosing 'martingale_1.5' sets the heat to 3 but shows no number field, because its factor is
  // fixed by the choice.
  return (
    <div className="stack">
      <FieldFrame
        label={t('gridBuilder.allocationModeLabel')}
        info={<InfoBadge about={t('gridBuilder.allocationModeLabel')} text={t('gridBuilder.allocModeHelp')} />}
      >
        {(control) => (
          <Select
            {...control}
            look="box"
            // Warning colour: the more a grid buys on the way down, the faster it loses.
            heat={allocation === 'equal' ? 0 : 3}
            value={allocation}
            onChange={(next) => act(gridActs.set({ allocation: next }))}
            choices={GRID_ALLOCATIONS.map((value) => ({ value, label: t(GRID_ALLOCATION_KEYS[value]) }))}
          />
        )}
      </FieldFrame>
      {allocation === 'custom' && (
        <NumberField
          label={t('gridBuilder.multiplierPerLevel')}
          unit="×"
          step={0.05}
          off={String(USUAL_MULTIPLIER)}
          keepsUnclear
          error={multiplier !== 'unclear' && fault && t(fault.key, fault.values)}
          value={multiplier}
          onChange={(next) => act(gridActs.set({ multiplier: next }))}
        />
      )}
    </div>
  );
}
