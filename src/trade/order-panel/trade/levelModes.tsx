/*
 * Two dropdowns that decide how the take profit and the stop loss are found: by a preset multiple,
 * by a custom one, or by hand. The form keeps this as two fields, `isAuto` and a multiple, while a
 * dropdown has a single value. Each component therefore joins the fields to pick the shown choice,
 * and splits the choice again before it calls `change`.
 */
import { memo } from 'react';
import type { StopChoice, TargetChoice } from '#engines/orders/TradeForm';
import { useTranslate } from '#i18n/useTranslate';
import { Select } from '#ui/overlays/Select';
import type { FormChange } from './useTradeForm';

interface Changing {
  readonly change: (change: FormChange) => void;
}

const REWARDS = [1, 2, 3];
const RANGES = [0.5, 1, 1.3];

/**
 * Values of two kinds share the list: a number is itself the multiple, and a string names a mode.
 * 'manual' is never stored as a reward; it stands for `isAuto` being false.
 */
const TARGET_MODES = [
  ...REWARDS.map((reward) => ({ value: reward, label: `RR 1:${reward}` })),
  { value: 'custom', label: 'RR Custom' },
  { value: 'manual', label: 'Manual' },
];

/**
 * The label has one decimal, so 1 reads "ATR 1.0×", but the value stays the number 1.
 */
const STOP_MODES = [
  ...RANGES.map((ranges) => ({ value: ranges, label: `ATR ${ranges.toFixed(1)}×` })),
  { value: 'custom', label: 'ATR Custom' },
  { value: 'manual', label: 'Manual' },
];

/**
 * Narrows a choice to what the form stores: 2 stays 2, and any string becomes 'custom'. Callers
 * must handle 'manual' first, or it would turn into 'custom' as well.
 */
const multiple = (choice: string | number) => (typeof choice === 'number' ? choice : 'custom');

type TargetModeProps = Changing & Pick<TargetChoice, 'isAuto' | 'reward'>;

/** Choice of how the take profit is found. */
export const TargetMode = memo(function TargetMode({ isAuto, reward, change }: TargetModeProps) {
  const t = useTranslate();
  // Going manual sends `isAuto` without a reward.
  return (
    <Select<string | number>
      aria-label={t('orderPanel.takeProfitMode')}
      choices={TARGET_MODES}
      value={isAuto ? reward : 'manual'}
      onChange={(choice) =>
        change({ target: choice === 'manual' ? { isAuto: false } : { isAuto: true, reward: multiple(choice) } })
      }
    />
  );
});

type StopModeProps = Changing & Pick<StopChoice, 'isAuto' | 'ranges'>;

/** Choice of how the stop loss is found. */
export const StopMode = memo(function StopMode({ isAuto, ranges, change }: StopModeProps) {
  const t = useTranslate();
  return (
    <Select<string | number>
      aria-label={t('orderPanel.stopLossMode')}
      choices={STOP_MODES}
      value={isAuto ? ranges : 'manual'}
      onChange={(choice) =>
        change({ stop: choice === 'manual' ? { isAuto: false } : { isAuto: true, ranges: multiple(choice) } })
      }
    />
  );
});
