import type { ComponentProps } from 'react';
import { classes } from './classes';
import { FieldFrame, type FieldTexts } from './FieldFrame';

interface FieldProps extends Omit<ComponentProps<'input'>, 'id' | 'children'>, FieldTexts {
  /** Shown at the right end: USDT, %, ×. */
  readonly unit?: string;
}

/** An input with its label. All other props go to the input, `ref` included. */
export function Field({ label, info, hint, error, unit, className, ...input }: FieldProps) {
  // Only fields for figures set `inputMode`.
  const isFigure = input.inputMode !== undefined;
  return (
    <FieldFrame label={label} info={info} hint={hint} error={error}>
      {(control) => (
        <label className={classes('input', input.type, input.disabled && 'off', className)}>
          <input {...input} {...control} className={isFigure ? 'n' : undefined} />
          {unit && <span className="unit">{unit}</span>}
        </label>
      )}
    </FieldFrame>
  );
}
