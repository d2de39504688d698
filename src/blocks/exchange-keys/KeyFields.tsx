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
  /** Only where the exchange wants one. */
  readonly passphrase?: FieldWords | false;
  readonly disabled?: boolean;
}

/** Where a key and its secrets are typed. No browser keeps them, corrects them or fills in anything of its own. */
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
      {/* Only by this name do password managers leave a masked field alone. */}
      <Field {...apiSecret} {...field('apiSecret')} type="password" autoComplete="new-password" />
      {passphrase && <Field {...passphrase} {...field('passphrase')} type="password" autoComplete="new-password" />}
    </div>
  );
}
