import type { ReactNode } from 'react';
import { InfoBadge } from './InfoBadge';
import { NumberField } from './NumberField';
import { Slider } from './Slider';
import './dialedField.css';

interface DialedFieldBase {
  readonly label: string;
  /** Explains the label. */
  readonly help?: ReactNode;
  readonly value: number;
  readonly min: number;
  readonly max: number;
  readonly step?: number;
  readonly onChange: (value: number) => void;
  /** Called when the slider loses the focus. */
  readonly onLeave?: () => void;
  /** Texts at both ends of the slider. By default its limits with the unit. */
  readonly ends?: readonly [ReactNode, ReactNode];
  /** Shown between the ends: what the value amounts to. */
  readonly note?: ReactNode;
  readonly disabled?: boolean;
}

type DialedFieldProps = DialedFieldBase &
  (
    | {
        /** The value as text, or a custom field for it. */
        readonly children: ReactNode;
        readonly unit?: undefined;
      }
    | {
        /** Adds a field to type the value in, with this unit: `$`, `%`, `×`. */
        readonly unit: string;
        readonly children?: undefined;
      }
  );

const withUnit = (value: number, unit: string) => (unit === '$' ? `$${value}` : `${value}${unit}`);

/** A setting with a slider: label and value above, the meaning of both ends below. */
export function DialedField(props: DialedFieldProps) {
  const { label, help, value, min, max, step = 1, onChange, onLeave, note, disabled, unit, children } = props;
  const { ends = [withUnit(min, unit ?? ''), withUnit(max, unit ?? '')] } = props;
  const field = { label, min, max, step, disabled, onChange };
  return (
    <div className="dialed">
      <div className="row">
        <span className="lab">{label}</span>
        {help && <InfoBadge text={help} about={label} />}
        <span className="end">
          {unit === undefined ? (
            <span className="n">{children}</span>
          ) : (
            <NumberField {...field} value={value} unit={unit} decimals={2} />
          )}
        </span>
      </div>
      <Slider
        {...field}
        value={value}
        valueText={typeof children === 'string' ? children : undefined}
        onBlur={onLeave}
      />
      <div className="ends n">
        <span>{ends[0]}</span>
        {note && <span className="between">{note}</span>}
        <span>{ends[1]}</span>
      </div>
    </div>
  );
}
