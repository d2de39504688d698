import { FieldFrame } from './FieldFrame';
import './colorField.css';

interface ColorFieldProps {
  readonly label: string;
  /** #rrggbb */
  readonly value: string;
  readonly onChange: (color: string) => void;
}

/** The browser's colour picker, behind a patch of the chosen colour. */
export function ColorField({ label, value, onChange }: ColorFieldProps) {
  return (
    <FieldFrame label={label}>
      {(control) => (
        <span className="input color-field">
          <input {...control} type="color" value={value} onChange={(event) => onChange(event.target.value)} />
        </span>
      )}
    </FieldFrame>
  );
}
