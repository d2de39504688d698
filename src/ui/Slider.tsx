import type { ComponentProps, CSSProperties } from 'react';
import { placeBetween } from './placeBetween';

interface SliderProps extends Omit<ComponentProps<'input'>, 'type' | 'onChange' | 'value' | 'className'> {
  readonly label: string;
  readonly value: number;
  readonly min: number;
  readonly max: number;
  readonly onChange: (value: number) => void;
  /** The value as it is read out: "25% of the free balance". */
  readonly valueText?: string;
}

export function Slider({ label, value, min, max, onChange, valueText, ...input }: SliderProps) {
  const at: CSSProperties & { '--at': number } = { '--at': placeBetween(min, max, value).percent / 100 };
  return (
    <input
      {...input}
      type="range"
      className="slider"
      style={at}
      min={min}
      max={max}
      value={value}
      aria-label={label}
      aria-valuetext={valueText}
      onChange={(event) => onChange(event.target.valueAsNumber)}
    />
  );
}
