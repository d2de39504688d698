/*
 * Shows a question as a group of toggle buttons of which one or none is on. It keeps no state: it
 * compares each chip with `value` and hands the parent the next answer, null for none.
 */
import { classes } from '#ui/classes';
import { TONE_CLASSES, type Tone } from '#ui/tone';
import '#ui/toggleChips.css';

interface AnswerChipsProps<Value> {
  /** The question, as the name for screen readers. */
  readonly label: string;
  /**
   * Values must differ, since each is also the React key. The tone colours a chip only while it is
   * on.
   */
  readonly chips: readonly { readonly value: Value; readonly label: string; readonly tone?: Tone }[];
  readonly value: Value | null;
  readonly onChange: (value: Value | null) => void;
}

/** Chips for one answer or none: pressing the chosen one clears it. */
export function AnswerChips<Value extends string>({ label, chips, value, onChange }: AnswerChipsProps<Value>) {
  return (
    <fieldset className="chips toggle-chips" aria-label={label}>
      {chips.map((chip) => {
        const isOn = chip.value === value;
        return (
          <button
            key={chip.value}
            type="button"
            className={classes('chip', isOn && 'on', isOn && chip.tone && TONE_CLASSES[chip.tone])}
            aria-pressed={isOn}
            onClick={() => onChange(isOn ? null : chip.value)}
          >
            {chip.label}
          </button>
        );
      })}
    </fieldset>
  );
}
