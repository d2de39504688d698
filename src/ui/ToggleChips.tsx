import { classes } from './classes';
import { TONE_CLASSES, type Tone } from './tone';
import './toggleChips.css';

interface ToggleChip<Value> {
  readonly value: Value;
  readonly label: string;
  readonly count?: number | undefined;
  /** Colour of a small square before the label. */
  readonly color?: string;
  /** Colour of the chip while it is on, for choices that say something good or bad about the user. */
  readonly tone?: Tone;
  readonly title?: string;
}

interface ToggleChipsProps<Value> {
  readonly label: string;
  /** Shows the label above the chips. Otherwise it is for screen readers only. */
  readonly showsLabel?: boolean;
  readonly chips: readonly ToggleChip<Value>[];
  readonly values: readonly Value[];
  readonly onChange: (values: readonly Value[]) => void;
  readonly disabled?: boolean;
}

/** A choice of any number of a few values: pairs, timeframes, weekdays. `Chips` choose exactly one. */
export function ToggleChips<Value extends string>(props: ToggleChipsProps<Value>) {
  const { label, showsLabel, chips, values, onChange, disabled } = props;
  return (
    <fieldset
      // the mask of `fades` would cut the legend, which stands on the upper edge
      className={classes('chips toggle-chips', !showsLabel && 'fades')}
      aria-label={showsLabel ? undefined : label}
      disabled={disabled}
    >
      {showsLabel && <legend className="lab">{label}</legend>}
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
