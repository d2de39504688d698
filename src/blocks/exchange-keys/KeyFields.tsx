import { type ChangeEvent, useId } from 'react';
import { Field } from '#ui/Field';
import type { KeyDraft } from './keyDraft';
import './keyFields.css';

interface FieldWords {
  readonly label: string;
  readonly placeholder: string;
}

interface KeyFieldsProps {
  readonly draft: KeyDraft;
  readonly onChange: (draft: KeyDraft) => void;
  readonly apiKey: FieldWords;
  readonly apiSecret: FieldWords;
  /** Only for exchanges that require one. */
  readonly passphrase?: FieldWords | false;
  readonly disabled?: boolean;
}

/** Fields for a key and its secrets. Browsers must not store, correct or fill them. */
export function KeyFields({ draft, onChange, apiKey, apiSecret, passphrase, disabled }: KeyFieldsProps) {
  const name = useId();
  const field = (part: 'apiKey' | 'apiSecret' | 'passphrase') => ({
    name: `${name}-${part}`,
    value: draft[part],
    onChange: ({ target }: ChangeEvent<HTMLInputElement>) => onChange({ ...draft, [part]: target.value }),
    disabled,
    spellCheck: false,
    autoCapitalize: 'none',
  });
  return (
    <div className="key-fields">
      <Field {...apiKey} {...field('apiKey')} className="api-key" autoComplete="off" />
      {/* Password managers leave a masked field alone only with `new-password`. */}
      <Field {...apiSecret} {...field('apiSecret')} type="password" autoComplete="new-password" />
      {passphrase && <Field {...passphrase} {...field('passphrase')} type="password" autoComplete="new-password" />}
    </div>
  );
}
