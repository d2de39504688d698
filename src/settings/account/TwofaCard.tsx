/*
 * Turns the second factor on and off and hosts the field for recovery codes. Turning it on first
 * requests a key and codes, which `TwofaSetupForm` shows until a code is confirmed; turning it off
 * asks for password and code through `OwnerForm`. Whether it is on comes from the profile alone,
 * never from local state.
 */
import { useState } from 'react';
import { profileQuery } from '#core/data/profile';
import { disableTwofaMutation, enableTwofaMutation } from '#core/data/security';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { TwofaSetup } from '#records/auth';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import { Switch } from '#ui/Switch';
import { Tag } from '#ui/Tag';
import { Fault } from './Fault';
import { OwnerForm } from './OwnerForm';
import { RecoveryCodesField } from './RecoveryCodesField';
import { TwofaSetupForm } from './TwofaSetupForm';
import { useSecretMutation } from './useSecretMutation';

/** Settings for the second factor. Its key and codes are kept only here, while they are shown. */
export function TwofaCard() {
  const t = useTranslate();
  const profile = useServiceQuery(profileQuery()).data;
  // False also while the profile is loading, which is why the switch is disabled until `profile`
  // exists.
  const isOn = profile?.totp_enabled === true;
  // Null means that no setup is open. The check below sets this state during rendering, which
  // React allows for a component's own state; it cannot loop, because null makes its condition
  // false.
  const [setup, setSetup] = useState<TwofaSetup | null>(null);
  // The second factor may have been turned on in another tab.
  if (isOn && setup) setSetup(null);
  const [isTurningOff, setIsTurningOff] = useState(false);
  const enabling = useSecretMutation(enableTwofaMutation, 'account.twofaSetupFail');
  const disabling = useSecretMutation(disableTwofaMutation, 'account.twofaDisableFail');

  // The switch does not flip at once: this only opens a form or starts a setup, and `checked`
  // follows the profile.
  const toggle = () => {
    enabling.setFault(null);
    disabling.setFault(null);
    // An open setup is left alone, since a second request would replace the key the user may be
    // scanning. Otherwise the reply goes straight into `setSetup`.
    if (isOn) setIsTurningOff(true);
    else if (!setup) enabling.send(undefined, setSetup);
  };
  return (
    <SettingsCard
      title={t('account.twofa.title')}
      badge={isOn && <Tag tone="bull">{t('account.twofa.badge.enabled')}</Tag>}
    >
      <SettingsField label={t('account.twofa.app.label')} help={t('account.twofa.app.help')}>
        {(control) => (
          <>
            <Switch {...control} checked={isOn} disabled={!profile} onChange={toggle} />
            {profile && (
              <span className="mu">{t(isOn ? 'account.twofa.toggle.active' : 'account.twofa.toggle.disabled')}</span>
            )}
          </>
        )}
      </SettingsField>
      <Fault text={enabling.fault} />
      {setup && <TwofaSetupForm setup={setup} onClose={() => setSetup(null)} />}
      {isOn && isTurningOff && (
        <SettingsField tall label={t('account.disable2faLabel')} help={t('account.disable2faHelp')}>
          <OwnerForm
            danger
            submitLabel={t('account.disable2faLabel')}
            pending={disabling.pending}
            fault={disabling.fault}
            onSubmit={disabling.send}
            onClose={() => setIsTurningOff(false)}
          />
        </SettingsField>
      )}
      <RecoveryCodesField isOn={isOn} />
    </SettingsCard>
  );
}
