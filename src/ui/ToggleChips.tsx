import { classes } from './classes';
import './toggleChips.css';

interface ToggleChipsProps<Value> {
  readonly label: string;
  readonly chips: readonly { readonly value: Value; readonly label: string }[];
  /** Those that are on. */
  readonly values: readonly Value[];
  readonly onChange: (values: readonly Value[]) => void;
  readonly disabled?: boolean;
}

/** Any number of a few: pairs, timeframes, weekdays. (`Chips` choose one.) */
export function ToggleChips<Value extends string>(props: ToggleChipsProps<Value>) {
  const { label, chips, values, onChange, disabled } = props;
  return (
    <fieldset className="chips toggle-chips" aria-label={label} disabled={disabled}>
      {chips.map(({ value, label: name }) => {
        const isOn = values.includes(value);
        return (
          <label key={value} className={classes('chip', isOn && 'on')}>
            <input
              type="checkbox"
              checked={isOn}
              onChange={() => onChange(isOn ? values.filter((other) => other !== value) : [...values, value])}
            />
            {name}
          </label>
        );
      })}
    </fieldset>
  );
}
