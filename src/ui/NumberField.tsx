import { type KeyboardEvent, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { roundDecimal } from '#base/roundDecimal';
import type { TypedNumber } from '#base/TypedNumber';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from './classes';
import { FieldFrame, type FieldTexts } from './FieldFrame';
import { holdSending } from './holdSending';
import { readTypedNumber, writeTypedNumber } from './typedNumber';

interface NumberFieldBase extends FieldTexts {
  /** Limits, applied when the field loses the focus, since a number may be half typed before. `min` is 0 by default. */
  readonly min?: number;
  readonly max?: number;
  /** Step of the arrow keys. Page Up and Page Down move by ten steps. */
  readonly step?: number;
  /** Decimals that the number is rounded to: 0 for whole numbers, 2 for money. */
  readonly decimals?: number;
  /** Market price of a typed price. Beside 14.3, "13,850" can only mean 13.85. */
  readonly near?: number;
  /** Shown at the right end: USDT, %, ×. "$" stands in front. */
  readonly unit?: string;
  readonly disabled?: boolean;
  /** Value for an empty field, and for a 0 unless `min` is set and allows it. */
  readonly orElse?: number;
  /**
   * Reports a number only when the field loses the focus or on Enter, where acting on the "6" of a "65" would do harm.
   */
  readonly isPatient?: boolean;
  readonly onFocus?: () => void;
}

interface AlwaysANumber {
  readonly value: number;
  readonly onChange: (value: number) => void;
  readonly off?: undefined;
  readonly keepsUnclear?: undefined;
}

interface NumberOrOff {
  readonly value: number | null;
  readonly onChange: (value: number | null) => void;
  /**
   * Meaning of an empty field, shown as its placeholder: "Off", "No limit". Without this the field can't stay empty.
   */
  readonly off: string;
  readonly keepsUnclear?: undefined;
}

interface TradedNumber {
  readonly value: TypedNumber;
  readonly onChange: (value: TypedNumber) => void;
  readonly off: string;
  /**
   * For numbers that money depends on: text that can't be read stays in the field and is reported as 'unclear', so that
   * nothing trades with the previous number. Other fields return to the previous number.
   */
  readonly keepsUnclear: true;
}

type NumberFieldProps = NumberFieldBase & (AlwaysANumber | NumberOrOff | TradedNumber);

interface Edit {
  readonly text: string;
  /** Value before the edit. It is restored when the text can't be read. */
  readonly before: TypedNumber;
}

/** Message about the last edit, when the value is not what was typed. */
interface Remark {
  readonly text: string;
  readonly isFault: boolean;
  /** Text that can't be read and stays in the field. */
  readonly typed?: string;
}

const NUMERAL = /^[\d.,-]*$/;

/** A field for a number, typed with a decimal comma or point. When it is left, it shows what it has reported. */
export function NumberField(props: NumberFieldProps) {
  const { label, info, hint, error, min = 0, max = Number.POSITIVE_INFINITY, step = 1, decimals = 12 } = props;
  const { unit, near, disabled, value, off, orElse, keepsUnclear, isPatient } = props;
  const t = useTranslate();
  const [edit, setEdit] = useState<Edit | null>(null);
  const [remark, setRemark] = useState<Remark | null>(null);

  const isUnclear = value === 'unclear';
  /** Value to report for text that can't be read. */
  const unreadable = (before: TypedNumber) => (keepsUnclear ? 'unclear' : before);

  function report(typed: TypedNumber): void {
    if (typed === value) return;
    if (props.keepsUnclear) props.onChange(typed);
    else if (typeof typed === 'number') props.onChange(typed);
    else if (props.off !== undefined) props.onChange(null);
  }
  const forgetLostText = useEffectEvent(() => {
    if (isUnclear && remark?.typed === undefined) report(null);
  });
  // An 'unclear' value from before the field was mounted has lost its text, so it becomes empty.
  useEffect(() => forgetLostText(), []);
  // Browsers don't blur a field that is removed, for example by the Back button.
  const endEdit = useEffectEvent(settle);
  useEffect(() => () => void endEdit(), []);

  const input = useRef<HTMLInputElement>(null);
  // Read while rendering, because React then writes the new number, which removes the selection.
  const isAllSelected =
    input.current?.selectionStart === 0 && input.current.selectionEnd === input.current.value.length;
  /** Whether Enter was the last key. It may correct the number, or report it only then. */
  const isEntered = useRef(false);
  const selectNewText = useEffectEvent(() => {
    if (!edit && (isAllSelected || isEntered.current) && document.activeElement === input.current)
      input.current?.select();
  });
  // A new number removes the selection. What is typed next must replace the number, not follow it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the value changes
  useLayoutEffect(() => selectNewText(), [value]);

  const within = (number: number) => Math.min(max, Math.max(min, roundDecimal(number, decimals)));

  function type(typed: string): void {
    const bare = typed.replace(/[\s$]/g, '');
    // Some coins are named with digits only, so the unit is removed only from text that is no number.
    const text = NUMERAL.test(bare) ? bare : bare.replace(unit ?? '', '');
    if (!NUMERAL.test(text)) return;
    const before = edit ? edit.before : value;
    setEdit({ text, before });
    setRemark(null);
    if (isPatient) return;
    // While the ambiguous "65,000" is typed, 65 is reported on the way. It must not stay.
    report(text === '' ? null : (readTypedNumber(text, decimals, near) ?? unreadable(before)));
  }

  function warn(said: Remark): false {
    setRemark(said);
    holdSending();
    return false;
  }

  /** Ends the edit. Returns whether the value is the number that was typed. */
  function settle(): boolean {
    if (!edit) {
      // A user who returns to the field and leaves it unchanged has read the remark.
      if (!isUnclear) setRemark(null);
      return !isUnclear;
    }
    const { text, before } = edit;
    const atLeast = { text: t('ui.atLeast', { limit: writeTypedNumber(min) }), isFault: false };
    const number = readTypedNumber(text, decimals, near);
    setEdit(null);
    if (text === '' && off !== undefined) {
      // Other fields have reported null while the user typed, and it may have been refused or replaced since.
      if (isPatient) report(null);
      return true;
    }
    const isZeroMeant = orElse === undefined || (props.min !== undefined && min <= 0);
    if (text === '' || (number === 0 && !isZeroMeant)) {
      report(off === undefined ? (orElse ?? min) : null);
      return off === undefined && orElse === undefined && min > 0 ? warn(atLeast) : true;
    }
    if (number === null) {
      const unclear = { text: t('ui.unclearNumber', { text }), isFault: true };
      report(unreadable(before));
      if (!keepsUnclear) return warn(unclear);
      // No `warn` here: the form rejects 'unclear' itself, and may say more.
      setRemark({ ...unclear, typed: text });
      return false;
    }
    // The price `near` it may have come since the number was typed.
    if (isPatient || isUnclear || within(number) !== number) report(within(number));
    if (number > max) return warn({ text: t('ui.atMost', { limit: writeTypedNumber(max) }), isFault: false });
    return number < min ? warn(atLeast) : true;
  }

  function press(event: KeyboardEvent): void {
    isEntered.current = event.key === 'Enter';
    if (event.key === 'Enter') {
      // Enter submits a form without a blur.
      if (!settle()) event.preventDefault();
      return;
    }
    const steps = { ArrowUp: 1, ArrowDown: -1, PageUp: 10, PageDown: -10 }[event.key];
    if (!steps || event.ctrlKey || event.metaKey || event.altKey) return;
    const seen = edit ? readTypedNumber(edit.text, decimals, near) : value;
    const isEmpty = edit ? edit.text === '' : value === null;
    // In an empty field, all keys but Arrow Up scroll the page.
    if (isEmpty ? event.key !== 'ArrowUp' : typeof seen !== 'number') return;
    event.preventDefault();
    setRemark(null);
    // An empty field may suggest a number in its placeholder.
    const next = within(typeof seen === 'number' ? seen + steps * step : (readTypedNumber(off ?? '') ?? min));
    setEdit(isPatient ? { text: writeTypedNumber(next), before: edit ? edit.before : value } : null);
    if (!isPatient) report(next);
  }

  function shownValue(): string {
    if (isUnclear) return remark?.typed ?? '';
    return value === null ? '' : writeTypedNumber(value);
  }
  // The value was changed from outside, for example by dragging a line on the chart.
  const isOutdated = remark?.typed !== undefined && !isUnclear;
  const said = isOutdated ? null : remark;
  const fault = error || (said?.isFault && said.text);
  return (
    <FieldFrame label={label} info={info} hint={said?.text ?? hint} error={fault}>
      {(control) => (
        <label className={classes('input number', disabled && 'off')}>
          {unit === '$' && <span className="unit">$</span>}
          <input
            {...control}
            ref={input}
            className="n"
            // No `type="number"`: in some languages browsers read "0,5" as 5. No `role="spinbutton"`: an empty field
            // would be announced as 0.
            inputMode={min < 0 ? undefined : 'decimal'}
            autoComplete="off"
            disabled={disabled}
            placeholder={off}
            value={edit?.text ?? shownValue()}
            onChange={(event) => type(event.target.value)}
            onFocus={props.onFocus}
            onBlur={settle}
            onKeyDown={press}
          />
          {unit && unit !== '$' && <span className="unit">{unit}</span>}
        </label>
      )}
    </FieldFrame>
  );
}
