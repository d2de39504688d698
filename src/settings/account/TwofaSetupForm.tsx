/*
 * Presents a new second-factor key as a QR code and as text, together with the recovery codes, and
 * asks for a code from the authenticator app. Submitting sends that code to the verify mutation,
 * whose reply decides whether the form closes or shows a fault. The key and codes come in as a
 * prop and are not copied into state here.
 */
import { useState } from 'react';
import { verifyTwofaMutation } from '#core/data/security';
import { useTranslate } from '#i18n/useTranslate';
import type { TwofaSetup } from '#records/auth';
import { Button } from '#ui/Button';
import { CopyButton } from '#ui/CopyButton';
import { Form } from '#ui/Form';
import { QrCode } from '#ui/QrCode';
import { SettingsField } from '#ui/SettingsField';
import { Codes } from './Codes';
import { Fault } from './Fault';
import { isWholeCode } from './isWholeCode';
import { SecretField } from './SecretField';
import { useSecretMutation } from './useSecretMutation';
import { Warning } from './Warning';

interface TwofaSetupFormProps {
  readonly setup: TwofaSetup;
  /**
   * Runs after a confirmed code as well as on cancel, so the caller cannot tell from it whether
   * the second factor was activated.
   */
  readonly onClose: () => void;
}

/** Shows the key for an authenticator app, and checks a code from it. */
export function TwofaSetupForm({ setup, onClose }: TwofaSetupFormProps) {
  const t = useTranslate();
  const [code, setCode] = useState('');
  const { send, pending, fault, setFault } = useSecretMutation(verifyTwofaMutation, 'account.verifyFail');
  // A request that succeeds can still report `enabled` as false. That is treated as a wrong code:
  // the form stays open with the same key, and the user can try another. Surrounding spaces are
  // removed first, so "123456 " is sent as "123456".
  const verify = () =>
    send(code.trim(), ({ enabled }) => {
      if (enabled) onClose();
      else setFault(t('account.codeInvalid'));
    });
  return (
    <SettingsField tall label={t('account.twofaSetupLabel')} help={t('account.twofaSetupHelp')}>
      <Form className="secret-form twofa-setup" onSubmit={verify}>
        <QrCode text={setup.provisioning_uri} label={t('account.qrLabel')} />
        <div>
          <p className="lab">{t('account.secretKeyLabel')}</p>
          <p className="secret mono">{setup.secret}</p>
          <CopyButton text={setup.secret} label={t('account.copyKey')} look="plain" />
          <Warning text={t('account.recoveryLabel')} />
          <Codes codes={setup.recovery_codes} />
        </div>
        <Fault text={fault} />
        <div className="row">
          <SecretField label={t('account.code6Ph')} kind="digits" value={code} onChange={setCode} />
          <Button type="submit" look="primary" busy={pending} disabled={!isWholeCode(code)}>
            {t('account.verifyActivate')}
          </Button>
          <Button look="quiet" disabled={pending} onClick={onClose}>
            {t('ui.cancel')}
          </Button>
        </div>
      </Form>
    </SettingsField>
  );
}
