/*
 * Edits the price at which the bot is to start. Two kinds of message can appear: an error from the
 * plan's `fault`, held back while the price is typed incompletely, and a milder hint, worked out
 * here, when the price lies outside the grid's range.
 */
import { isPositive } from '#base/isPositive';
import type { TypedNumber } from '#base/TypedNumber';
import { gridActs } from '#engines/bots/gridActs';
import type { GridBounds } from '#engines/bots/gridChoices';
import type { GridFaults } from '#engines/bots/gridFaults';
import { handyStep } from '#engines/orders/handyStep';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import type { GridAct } from './gridBuilderForm';

interface EntryFieldProps {
  readonly price: TypedNumber;
  readonly bounds: GridBounds;
  readonly fault: GridFaults['entryPrice'];
  /** Market price; null while unknown. */
  readonly near: number | null;
  readonly act: GridAct;
}

/** Field for the price that the bot waits for before it starts. */
export function EntryField({ price, bounds: { low, high }, fault, near, act }: EntryFieldProps) {
  const t = useTranslate();
  // All three prices must be positive numbers, so an empty or unclear field gives no hint. The
  // limits themselves count as inside: with a range from 100 to 200, a price of 200 is fine and
  // 250 shows the hint.
  const isOutside = isPositive(price) && isPositive(low) && isPositive(high) && (price < low || price > high);
  return (
    <NumberField
      label={t('gridBuilder.entryTriggerLabel')}
      info={<InfoBadge about={t('gridBuilder.entryTriggerLabel')} text={t('gridBuilder.infoEntryTrigger')} />}
      unit="$"
      step={handyStep(low)}
      off={t('gridBuilder.entryTriggerOff')}
      keepsUnclear
      near={near ?? 0}
      error={price !== 'unclear' && fault && t(fault.key, fault.values)}
      hint={isOutside && <span className="wn">{t('gridBuilder.entryTriggerOutOfRange')}</span>}
      value={price}
      onChange={(next) => act(gridActs.set({ entryPrice: next }))}
    />
  );
}
