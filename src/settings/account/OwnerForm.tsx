/*
 * Collects the password and a second-factor code as proof that the owner is acting, and hands both
 * to the caller. The form sends nothing itself: the caller runs the request and passes its state
 * back as `pending` and `fault`.
 */
import { type ReactNode, useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Form } from '#ui/Form';
import { Fault } from './Fault';
import { isWholeCode } from './isWholeCode';
import { SecretField } from './SecretField';

interface OwnerFormProps {
  readonly submitLabel: string;
  readonly danger?: boolean;
  readonly pending: boolean;
  readonly fault: string | null;
  /**
   * The password is passed exactly as typed, since spaces may belong to it, while the code is
   * trimmed: " 123456 " arrives as "123456".
   */
  readonly onSubmit: (proof: { readonly password: string; readonly code: string }) => void;
  /**
   * Called only by the cancel button. After a successful submit the caller must take the form away
   * itself.
   */
  readonly onClose: () => void;
  /** Consequences of the action, shown above the fields. */
  readonly children?: ReactNode;
}

/** Form that asks for password and code before an action. Both are forgotten when it closes. */
export function OwnerForm({ submitLabel, danger, pending, fault, onSubmit, onClose, children }: OwnerFormProps) {
  const t = useTranslate();
  const [password, setPassword] = useState('');
  const [code, setCode] = useState('');
  return (
    <Form className="secret-form" onSubmit={() => onSubmit({ password, code: code.trim() })}>
      {children}
      <SecretField autoFocus label={t('account.pwCurrentPh')} kind="current" value={password} onChange={setPassword} />
      <SecretField label={t('account.totpCodePh')} kind="code" value={code} onChange={setCode} />
      <Fault text={fault} />
      <div className="row">
        <Button
          type="submit"
          look={danger ? 'danger' : 'primary'}
          busy={pending}
          disabled={password === '' || !isWholeCode(code)}
        >
          {submitLabel}
        </Button>
        <Button look="quiet" disabled={pending} onClick={onClose}>
          {t('ui.cancel')}
        </Button>
      </div>
    </Form>
  );
}
