/*
 * Draws a row of chips as native radio buttons inside labels, so exactly one value can be chosen
 * and the browser handles the arrow keys. The parent owns the choice: a press only reports the
 * chip's value through `onChange`, and the mark moves once `value` changes.
 */
import { useId } from 'react';
import { classes } from './classes';
import { Dot } from './Dot';
import type { Tone } from './tone';

interface Chip<Value> {
  readonly value: Value;
  readonly label: string;
  /**
   * Zero is shown; only a missing count is left out.
   */
  readonly count?: number;
  readonly dot?: Tone;
  readonly title?: string;
}

interface ChipsProps<Value> {
  readonly label: string;
  readonly chips: readonly Chip<Value>[];
  readonly value: Value;
  readonly onChange: (value: Value) => void;
}

/** Filters a list by one kind. To switch what a panel shows, use `Tabs`. */
export function Chips<Value extends string>({ label, chips, value, onChange }: ChipsProps<Value>) {
  // Radio buttons with the same name form one group, so each `Chips` on a screen needs a name of
  // its own.
  const name = useId();
  return (
    <div className="chips fades" role="radiogroup" aria-label={label}>
      {chips.map((chip) => (
        <label key={chip.value} className={classes('chip', chip.value === value && 'on')} title={chip.title}>
          <input type="radio" name={name} checked={chip.value === value} onChange={() => onChange(chip.value)} />
          {chip.dot && <Dot tone={chip.dot} />}
          {chip.label}
          {chip.count !== undefined && <span className="n">{chip.count}</span>}
        </label>
      ))}
    </div>
  );
}
