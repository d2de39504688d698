import type { RiskOverrides } from '#records/risk';
import { NumberField } from '#ui/NumberField';
import type { BotLimits } from './useBotLimits';

/** Names of the limits that are plain numbers. */
type Limit = {
  [Name in keyof RiskOverrides]-?: Exclude<RiskOverrides[Name], null | undefined> extends number ? Name : never;
}[keyof RiskOverrides];

interface LimitFieldProps {
  readonly limits: Pick<BotLimits, 'values' | 'change'>;
  readonly name: Limit;
  readonly most: number;
  /** Accessible name, because the text beside the field is separate. */
  readonly label: string;
  readonly unit: string;
  readonly off?: string;
  readonly disabled?: boolean;
}

/**
 * Number field for an optional limit. It counts only when typing has ended: a "5" on the way to "50" could stop bots.
 */
export function LimitField({ limits, name, most, label, unit, off = 'OFF', disabled }: LimitFieldProps) {
  return (
    <>
      <NumberField
        label={`${label} (${unit})`}
        off={off}
        min={1}
        max={most}
        decimals={0}
        isPatient
        disabled={disabled}
        value={limits.values[name]}
        onChange={(value) => limits.change({ [name]: value })}
      />
      <span className="unit">{unit}</span>
    </>
  );
}
