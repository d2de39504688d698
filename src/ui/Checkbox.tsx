/*
 * Wraps a native checkbox in its label, so that a press on the text toggles it too, and passes on
 * the new checked state instead of the event.
 */
import { classes } from './classes';
import { offControl } from './offControl';
import type { SwitchProps } from './Switch';

export function Checkbox({ children, onChange, className, ...input }: SwitchProps) {
  return (
    <label className={classes('option', input.disabled && 'off', className)}>
      <input
        {...offControl(input)}
        type="checkbox"
        className="check"
        onChange={(event) => onChange(event.target.checked)}
      />
      {children && <span>{children}</span>}
    </label>
  );
}
