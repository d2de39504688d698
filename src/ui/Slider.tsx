import { type ComponentProps, type CSSProperties, useRef } from 'react';
import { placeBetween } from './placeBetween';

interface SliderProps extends Omit<ComponentProps<'input'>, 'type' | 'onChange' | 'value' | 'className'> {
  readonly label: string;
  readonly value: number;
  readonly min: number;
  readonly max: number;
  readonly onChange: (value: number) => void;
  /** The value as screen readers say it: "25% of the free balance". */
  readonly valueText?: string;
}

/**
 * A touch that may move the slider or scroll the page. Its value is reported once the finger has moved sideways or is
 * lifted.
 */
interface Finger {
  readonly x: number;
  readonly y: number;
  value: number | null;
}

export function Slider(props: SliderProps) {
  const { label, value, min, max, onChange, valueText, onPointerUp, onPointerCancel, ...input } = props;
  const at: CSSProperties & { '--at': number } = { '--at': placeBetween(min, max, value).percent / 100 };
  // Browsers move a slider as soon as a finger touches it, even if the user only scrolls past.
  const finger = useRef<Finger | null>(null);
  const slide = () => {
    const reached = finger.current?.value ?? null;
    finger.current = null;
    if (reached === null) return;
    // A finger leaves the focus in the field above, which would go on showing what was typed.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    onChange(reached);
  };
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
      onChange={({ target }) => {
        if (finger.current) finger.current.value = target.valueAsNumber;
        else onChange(target.valueAsNumber);
      }}
      onPointerDown={({ pointerType, clientX, clientY }) => {
        finger.current = pointerType === 'touch' ? { x: clientX, y: clientY, value: null } : null;
      }}
      onPointerMove={({ clientX, clientY }) => {
        const from = finger.current;
        if (from && Math.abs(clientX - from.x) > Math.abs(clientY - from.y)) slide();
      }}
      onPointerUp={(event) => {
        slide();
        onPointerUp?.(event);
      }}
      onPointerCancel={(event) => {
        finger.current = null;
        onPointerCancel?.(event);
      }}
    />
  );
}
