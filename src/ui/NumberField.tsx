import { type KeyboardEvent, useEffect, useEffectEvent, useState } from 'react';
import { roundDecimal } from '#base/roundDecimal';
import type { TypedNumber } from '#base/TypedNumber';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from './classes';
import { FieldFrame, type FieldTexts } from './FieldFrame';
import { holdSending } from './holdSending';
import { readTypedNumber, writeTypedNumber } from './typedNumber';

interface NumberFieldBase extends FieldTexts {
  /** Limits, applied when the field is left: until then a number may be half typed. Without `min` it is 0. */
  readonly min?: number;
  readonly max?: number;
  /** What the arrow keys add and take away; ten times as much with Page Up and Page Down. */
  readonly step?: number;
  /** As many decimals as are kept; 0 for whole numbers, 2 for amounts of money. */
  readonly decimals?: number;
  /** USDT, %, × at the right end. "$" stands in front. */
  readonly unit?: string;
  readonly disabled?: boolean;
  readonly name?: string;
  /** What an empty field stands for, and a 0 unless `min` names a least value that allows it. */
  readonly orElse?: number;
  /** Hands a number on when the field is left, or with Enter: where too much would follow from a "6" on its way to "65". */
  readonly isPatient?: boolean;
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
  /** What an empty field means, shown in it: "Off", "No limit". Without this the field can't stay empty. */
  readonly off: string;
  readonly keepsUnclear?: undefined;
}

interface TradedNumber {
  readonly value: TypedNumber;
  readonly onChange: (value: TypedNumber) => void;
  readonly off: string;
  /**
   * For whatever money follows from: a text that can't be read stays, and is handed on as 'unclear', so that nothing is
   * done with the number before. Otherwise that comes back.
   */
  readonly keepsUnclear: true;
}

type NumberFieldProps = NumberFieldBase & (AlwaysANumber | NumberOrOff | TradedNumber);

interface Edit {
  readonly text: string;
  /** The value before, which comes back when the text can't be read. */
  readonly before: TypedNumber;
}

/** What became of the last text, when it is not what was typed. */
interface Remark {
  readonly text: string;
  readonly isFault: boolean;
  /** Stays in the field, since no number stands for it. */
  readonly typed?: string;
}

const NUMERAL = /^[\d.,-]*$/;

/** A field for a number, typed with comma or point. What it shows is what it has handed on. */
export function NumberField(props: NumberFieldProps) {
  const { label, info, hint, error, min = 0, max = Number.POSITIVE_INFINITY, step = 1, decimals = 12 } = props;
  const { unit, disabled, name, value, off, orElse, keepsUnclear, isPatient } = props;
  const t = useTranslate();
  const [edit, setEdit] = useState<Edit | null>(null);
  const [remark, setRemark] = useState<Remark | null>(null);

  const isUnclear = value === 'unclear';
  /** What stands for a text that can't be read. */
  const unreadable = (before: TypedNumber) => (keepsUnclear ? 'unclear' : before);

  function handOn(typed: TypedNumber): void {
    if (typed === value) return;
    if (props.keepsUnclear) props.onChange(typed);
    else if (typeof typed === 'number') props.onChange(typed);
    else if (props.off !== undefined) props.onChange(null);
  }
  const forgetLostText = useEffectEvent(() => {
    if (isUnclear && remark?.typed === undefined) handOn(null);
  });
  // The text went with the field when that was taken away.
  useEffect(() => forgetLostText(), []);

  const within = (number: number) => Math.min(max, Math.max(min, roundDecimal(number, decimals)));

  function type(typed: string): void {
    const bare = typed.replace(/[\s$]/g, '');
    // There are coins whose name is a digit.
    const text = NUMERAL.test(bare) ? bare : bare.replace(unit ?? '', '');
    if (!NUMERAL.test(text)) return;
    const before = edit ? edit.before : value;
    setEdit({ text, before });
    setRemark(null);
    if (isPatient) return;
    // "65,000" must not leave the 65 behind that it began with.
    handOn(text === '' ? null : (readTypedNumber(text, decimals) ?? unreadable(before)));
  }

  function tell(said: Remark): false {
    setRemark(said);
    holdSending();
    return false;
  }

  /** Answers whether the number is the one that was typed. */
  function settle(): boolean {
    if (!edit) {
      // Whoever comes back and leaves it as it is has read the remark.
      if (!isUnclear) setRemark(null);
      return !isUnclear;
    }
    const { text, before } = edit;
    const atLeast = { text: t('ui.atLeast', { limit: writeTypedNumber(min) }), isFault: false };
    const number = readTypedNumber(text, decimals);
    setEdit(null);
    if (text === '' && off !== undefined) {
      // What has been handed on as it is may have been refused since, or replaced.
      if (isPatient) handOn(null);
      return true;
    }
    const isZeroMeant = orElse === undefined || (props.min !== undefined && min <= 0);
    if (text === '' || (number === 0 && !isZeroMeant)) {
      handOn(off === undefined ? (orElse ?? min) : null);
      return off === undefined && orElse === undefined && min > 0 ? tell(atLeast) : true;
    }
    if (number === null) {
      const unclear = { text: t('ui.unclearNumber', { text }), isFault: true };
      handOn(unreadable(before));
      if (!keepsUnclear) return tell(unclear);
      // The form refuses it by itself, and may say more.
      setRemark({ ...unclear, typed: text });
      return false;
    }
    if (isPatient || within(number) !== number) handOn(within(number));
    if (number > max) return tell({ text: t('ui.atMost', { limit: writeTypedNumber(max) }), isFault: false });
    return number < min ? tell(atLeast) : true;
  }

  function press(event: KeyboardEvent): void {
    if (event.key === 'Enter') {
      // Enter sends a form without leaving the field.
      if (!settle()) event.preventDefault();
      return;
    }
    const steps = { ArrowUp: 1, ArrowDown: -1, PageUp: 10, PageDown: -10 }[event.key];
    if (!steps || event.ctrlKey || event.metaKey || event.altKey) return;
    const seen = edit ? readTypedNumber(edit.text, decimals) : value;
    const isEmpty = edit ? edit.text === '' : value === null;
    // In an empty field all other keys belong to the page, which they scroll.
    if (isEmpty ? event.key !== 'ArrowUp' : typeof seen !== 'number') return;
    event.preventDefault();
    setRemark(null);
    const next = within(typeof seen === 'number' ? seen + steps * step : min);
    setEdit(isPatient ? { text: writeTypedNumber(next), before: edit ? edit.before : value } : null);
    if (!isPatient) handOn(next);
  }

  function shownValue(): string {
    if (isUnclear) return remark?.typed ?? '';
    return value === null ? '' : writeTypedNumber(value);
  }
  // Another number has come from elsewhere, like a line that was dragged.
  const isOutdated = remark?.typed !== undefined && !isUnclear;
  const said = isOutdated ? null : remark;
  const fault = error || (said?.isFault && said.text);
  return (
    <FieldFrame label={label} info={info} hint={said?.text ?? hint} error={fault}>
      {(control) => (
        <span className={classes('input number', disabled && 'off')}>
          {unit === '$' && <span className="unit">$</span>}
          <input
            {...control}
            className="n"
            // Not a number field of the browser: in some languages that takes "0,5" for 5. Nor the role of one, since an
            // empty field would be read out as 0.
            inputMode={min < 0 ? undefined : 'decimal'}
            autoComplete="off"
            name={name}
            disabled={disabled}
            placeholder={off}
            value={edit?.text ?? shownValue()}
            onChange={(event) => type(event.target.value)}
            onBlur={settle}
            onKeyDown={press}
          />
          {unit && unit !== '$' && <span className="unit">{unit}</span>}
        </span>
      )}
    </FieldFrame>
  );
}
