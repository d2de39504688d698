/*
 * Moves through three views: a button, a form that asks for password and code, and the new codes.
 * A successful request leads from the form to the codes, and closing these leads back to the
 * button.
 */
import { useState } from 'react';
import { renewRecoveryCodesMutation } from '#core/data/security';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { SettingsField } from '#ui/SettingsField';
import { Codes } from './Codes';
import { OwnerForm } from './OwnerForm';
import { useSecretMutation } from './useSecretMutation';

/** Replaces the recovery codes. New ones are shown only once, until the user closes them. */
export function RecoveryCodesField({ isOn }: { readonly isOn: boolean }) {
  const t = useTranslate();
  const [isOpen, setIsOpen] = useState(false);
  const [codes, setCodes] = useState<readonly string[] | null>(null);
  const { send, pending, fault, setFault } = useSecretMutation(renewRecoveryCodesMutation, 'account.twofaSetupFail');
  const texts = { label: t('account.twofa.backup.label'), help: t('account.twofa.backup.help') };

  // Tested before `isOn`, so codes just received stay visible whatever happens to that prop. They
  // exist only in this state, and dropping them early would lose them for the user.
  if (codes)
    return (
      <SettingsField tall {...texts}>
        <div className="shown-once">
          <p className="sm wn">{t('account.twofa.backup.newTitle')}</p>
          <Codes codes={codes} />
          <Button onClick={() => setCodes(null)}>{t('account.twofa.backup.done')}</Button>
        </div>
      </SettingsField>
    );
  if (isOpen && isOn)
    return (
      <SettingsField tall {...texts}>
        <OwnerForm
          submitLabel={t('account.twofa.backup.regenSubmit')}
          pending={pending}
          fault={fault}
          onSubmit={(proof) =>
            send(proof, ({ recovery_codes }) => {
              // Both states change together: the codes take over the view, and the form is already
              // closed when the user dismisses them.
              setCodes(recovery_codes);
              setIsOpen(false);
            })
          }
          onClose={() => setIsOpen(false)}
        >
          <p className="hint">{t('account.twofa.backup.regenHelp')}</p>
        </OwnerForm>
      </SettingsField>
    );
  return (
    <SettingsField {...texts}>
      <Button
        disabled={!isOn}
        title={isOn ? undefined : t('account.recoveryTitle')}
        onClick={() => {
          // The mutation hook is called in this component, not in the form, so a fault from an
          // earlier attempt would otherwise greet the user on reopening.
          setFault(null);
          setIsOpen(true);
        }}
      >
        {t('account.twofa.backup.show')}
      </Button>
    </SettingsField>
  );
}
