import { classes } from './classes';
import { TONE_CLASSES, type Tone } from './tone';
import './toggleChips.css';

interface ToggleChip<Value> {
  readonly value: Value;
  readonly label: string;
  readonly count?: number | undefined;
  /** Of a small square before the label. */
  readonly color?: string;
  /** What choosing it says of somebody: it is painted so while it is on. */
  readonly tone?: Tone;
  /** Tooltip. */
  readonly title?: string;
}

interface ToggleChipsProps<Value> {
  readonly label: string;
  readonly chips: readonly ToggleChip<Value>[];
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
      {chips.map(({ value, label: name, count, color, tone, title }) => {
        const isOn = values.includes(value);
        return (
          <label
            key={value}
            className={classes('chip', isOn && 'on', isOn && tone && TONE_CLASSES[tone])}
            title={title}
          >
            <input
              type="checkbox"
              checked={isOn}
              onChange={() => onChange(isOn ? values.filter((other) => other !== value) : [...values, value])}
            />
            {color && <i className="square" style={{ background: color }} />}
            {name}
            {count !== undefined && <span className="n">{count}</span>}
          </label>
        );
      })}
    </fieldset>
  );
}
