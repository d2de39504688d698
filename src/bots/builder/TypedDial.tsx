import type { ReactNode } from 'react';
import type { TypedNumber } from '#base/TypedNumber';
import type { Reason } from '#engines/orders/refusalOf';
import { useTranslate } from '#i18n/useTranslate';
import { DialedField } from '#ui/DialedField';
import { NumberField } from '#ui/NumberField';

interface TypedDialProps {
  readonly label: string;
  readonly help: string;
  readonly unit: string;
  readonly value: TypedNumber;
  /** Text of the empty field. */
  readonly off: string;
  readonly fault?: Reason;
  readonly onChange: (value: TypedNumber) => void;
  /** Upper limit. A larger number is lowered to it, and the user sees that before anything is sent. */
  readonly most?: number;
  /** Range of the slider. Without `most`, larger numbers can be typed. */
  readonly min: number;
  readonly max: number;
  readonly step?: number;
  readonly onSlide?: (value: number) => void;
  readonly ends: readonly [string, string];
  readonly note: ReactNode;
}

/**
 * Slider and number field for a setting that decides about money. Unclear input like "65,000" stays as typed and is
 * refused.
 */
export function TypedDial(props: TypedDialProps) {
  const { label, help, unit, value, off, fault, most, onChange, onSlide = onChange, min, max, ...dial } = props;
  const t = useTranslate();
  const place = typeof value === 'number' ? Math.min(max, Math.max(min, value)) : min;
  return (
    <DialedField {...dial} label={label} help={help} min={min} max={max} value={place} onChange={onSlide}>
      <NumberField
        label={label}
        unit={unit}
        off={off}
        decimals={2}
        max={most}
        keepsUnclear
        error={value !== 'unclear' && fault && t(fault.key, fault.values)}
        value={value}
        onChange={onChange}
      />
    </DialedField>
  );
}
