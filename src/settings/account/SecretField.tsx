import type { ComponentProps } from 'react';
import { Field } from '#ui/Field';

const KINDS = {
  current: { type: 'password', autoComplete: 'current-password' },
  new: { type: 'password', autoComplete: 'new-password' },
  digits: { inputMode: 'numeric', autoComplete: 'one-time-code' },
  // Recovery codes contain letters.
  code: { autoComplete: 'one-time-code', autoCapitalize: 'none', spellCheck: false },
} as const satisfies Readonly<Record<string, ComponentProps<'input'>>>;

interface SecretFieldProps {
  /** Also the placeholder. */
  readonly label: string;
  readonly kind: keyof typeof KINDS;
  readonly value: string;
  readonly onChange: (value: string) => void;
  /** For the first field of a form that the user has just opened. */
  readonly autoFocus?: boolean;
}

/** Field for a password, the digits of an authenticator app, or any code for the second factor. */
export const SecretField = ({ label, kind, value, onChange, autoFocus }: SecretFieldProps) => (
  <Field
    {...KINDS[kind]}
    label={label}
    placeholder={label}
    className={kind}
    autoFocus={autoFocus}
    value={value}
    onChange={({ target }) => onChange(target.value)}
  />
);
