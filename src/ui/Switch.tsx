import type { ComponentProps, ReactNode } from 'react';
import { classes } from './classes';
import { offControl } from './offControl';

/** Either a visible text, a name for screen readers only, or the id of a label from `FieldFrame`. */
type Named =
  | { readonly children: ReactNode }
  | { readonly 'aria-label': string; readonly children?: never }
  | { readonly 'aria-labelledby': string; readonly children?: never };

export type SwitchProps = Omit<ComponentProps<'input'>, 'type' | 'role' | 'onChange' | 'checked' | 'children'> & {
  readonly checked: boolean;
  readonly onChange: (checked: boolean) => void;
} & Named;

/** Turns something on or off at once. For a choice that takes effect with the form's button, use `Checkbox`. */
export function Switch({ children, onChange, className, ...input }: SwitchProps) {
  return (
    <label className={classes('option spread', input.disabled && 'off', className)}>
      {children && <span>{children}</span>}
      <input
        {...offControl(input)}
        type="checkbox"
        // biome-ignore lint/a11y/useAriaPropsForRole: a checkbox tells its own state
        role="switch"
        className="switch"
        onChange={(event) => onChange(event.target.checked)}
      />
    </label>
  );
}
