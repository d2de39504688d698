/*
 * Shows a button that opens a form for changing the password. The form compares the two entries of
 * the new password before anything is sent, then passes the current and the new one to the
 * mutation. A mismatch and a failed request appear in the same place, through `fault`.
 */
import { useState } from 'react';
import { useStore } from 'zustand';
import { changePasswordMutation } from '#core/data/security';
import { authStore } from '#core/session/authStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Form } from '#ui/Form';
import { SettingsField } from '#ui/SettingsField';
import { Fault } from './Fault';
import { SecretField } from './SecretField';
import { useSecretMutation } from './useSecretMutation';

/**
 * Least length of the new password and its repetition for the save button to be enabled: 7
 * characters keep it disabled, 8 enable it. The current password need only be non-empty, so older,
 * shorter ones can still be entered.
 */
const SHORTEST = 8;

export function PasswordField() {
  const t = useTranslate();
  // Closing unmounts `PasswordForm`, and its state goes with it. Keeping the three passwords in
  // this component instead would let them survive a cancel.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <SettingsField tall={isOpen} label={t('account.password.label')} help={t('account.password.help')}>
      {isOpen ? (
        <PasswordForm onClose={() => setIsOpen(false)} />
      ) : (
        <Button onClick={() => setIsOpen(true)}>{t('account.password.change')}</Button>
      )}
    </SettingsField>
  );
}

/** Form for a new password. Everything typed is forgotten when it closes. */
function PasswordForm({ onClose }: { readonly onClose: () => void }) {
  const t = useTranslate();
  const email = useStore(authStore, ({ user }) => user?.email);
  const [current, setCurrent] = useState('');
  const [wanted, setWanted] = useState('');
  const [repeated, setRepeated] = useState('');
  const { send, pending, fault, setFault } = useSecretMutation(changePasswordMutation, 'account.pwChangeFail');
  const save = () => {
    // The button checks lengths only, so "password1" and "password2" get this far. They differ, so
    // the fault is set and no request is made.
    if (wanted === repeated) send({ current_password: current, new_password: wanted });
    else setFault(t('account.pwMismatch'));
  };
  return (
    <Form className="secret-form" onSubmit={save}>
      {/* Tells password managers which account the new password belongs to. */}
      <input hidden type="email" autoComplete="username" value={email ?? ''} readOnly />
      <SecretField autoFocus label={t('account.pwCurrentPh')} kind="current" value={current} onChange={setCurrent} />
      <SecretField label={t('account.pwNewPh')} kind="new" value={wanted} onChange={setWanted} />
      <SecretField label={t('account.pwRepeatPh')} kind="new" value={repeated} onChange={setRepeated} />
      <p className="hint">{t('account.pwSecurityNote')}</p>
      <Fault text={fault} />
      <div className="row">
        <Button
          type="submit"
          look="primary"
          busy={pending}
          disabled={current === '' || wanted.length < SHORTEST || repeated.length < SHORTEST}
        >
          {t('account.pwSaveBtn')}
        </Button>
        <Button look="quiet" disabled={pending} onClick={onClose}>
          {t('ui.cancel')}
        </Button>
      </div>
    </Form>
  );
}
