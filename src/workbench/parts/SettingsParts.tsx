/*
 * Lays out a sample settings page: a head, then one card whose fields hold the different kinds of
 * control. Where a field's child is a function, the field passes it props that must be spread onto
 * the control; fields with several controls or a plain button take ordinary children instead. The
 * values live in this component's state and are lost on a remount.
 */
import { useState } from 'react';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Figure } from '#ui/Figure';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';
import { QrCode } from '#ui/QrCode';
import { Segmented } from '#ui/Segmented';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import { SettingsHead } from '#ui/SettingsHead';
import { Stat } from '#ui/Stat';
import { Switch } from '#ui/Switch';
import { Tag } from '#ui/Tag';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

/**
 * Value and label are the same text, so the state holds exactly what the user reads. It stays
 * outside the component because nothing in it depends on the language.
 */
const ZONES = ['Asia/Jakarta (WIB, UTC+7)', 'UTC'].map((zone) => ({ value: zone, label: zone }));
/**
 * An otpauth URI, the form that authenticator apps read from a QR code. It is sample data and is
 * used for nothing but the code drawn in the last field.
 */
const SECRET = 'otpauth://totp/Corvane:trader@corvane.test?secret=CORVANEDEMOKEY234567CORVANEDEMOK&issuer=Corvane';

export function SettingsParts() {
  const say = useSay();
  const [theme, setTheme] = useState('dark');
  // Must equal the value of an entry in ZONES, character for character, or the select has no
  // matching choice.
  const [zone, setZone] = useState('UTC');
  // Null means that the limit is off, which the field words as Off. Code that reads this must tell
  // null from a count.
  const [losses, setLosses] = useState<number | null>(3);
  // Unlike the losses, this can't be switched off: it is a plain number of minutes with a minimum
  // of 1.
  const [pause, setPause] = useState(60);
  // Built on each render, since the labels follow the page's language. The values stay the same in
  // both languages, so a change of language keeps the choice.
  const themes = [
    { value: 'dark', label: say('Gelap', 'Dark') },
    { value: 'light', label: say('Terang', 'Light') },
    { value: 'system', label: say('Sistem', 'System') },
  ];
  // The title of both disabled team controls, which tells why they can't be used. Their values are
  // fixed at light and UTC, so they stay put when the user picks another theme or zone above.
  const why = say('Hanya pemilik akun yang bisa mengubahnya', 'Only the owner of the account can change this');
  return (
    <Section title="Settings" wide>
      <div className="bleed plate">
        <SettingsHead
          title={say('Akun', 'Account')}
          desc={say('Bahasa, tampilan, dan cara masuk.', 'Language and look, and how you sign in.')}
          end={
            <Stat label={say('Perangkat', 'Devices')}>
              <Figure text="3" />
            </Stat>
          }
        />
        <SettingsCard
          title={say('Preferensi', 'Preferences')}
          badge={<Tag tone="brand">GLOBAL</Tag>}
          sub={say('semua bot', 'all bots')}
        >
          <SettingsField
            label={say('Tema', 'Theme')}
            help={say('Juga di perangkat lain.', 'On your other devices too.')}
          >
            {(control) => <Segmented {...control} segments={themes} value={theme} onChange={setTheme} />}
          </SettingsField>
          <SettingsField label={say('Zona waktu', 'Time zone')} hint={say('Untuk semua jam', 'Of all times')}>
            {(control) => <Select {...control} look="box" choices={ZONES} value={zone} onChange={setZone} />}
          </SettingsField>
          <SettingsField label={say('Tema tim', 'Theme of the team')}>
            {(control) => (
              <Segmented {...control} segments={themes} value="light" onChange={setTheme} disabled title={why} />
            )}
          </SettingsField>
          <SettingsField label={say('Zona tim', 'Zone of the team')}>
            {(control) => (
              <Select {...control} look="box" choices={ZONES} value="UTC" onChange={setZone} disabled title={why} />
            )}
          </SettingsField>
          <SettingsField
            label={say('Rugi beruntun', 'Losing streak')}
            help={say('Bot berhenti sebentar.', 'Bots rest for a while.')}
          >
            <NumberField
              label={say('Berapa kali rugi', 'How many losses')}
              off="Off"
              value={losses}
              onChange={setLosses}
            />
            <NumberField label={say('Jeda', 'Pause')} unit="min" min={1} value={pause} onChange={setPause} />
          </SettingsField>
          <SettingsField label={say('Kata sandi', 'Password')} error={say('Terlalu pendek', 'Too short')}>
            <Button>{say('Ganti kata sandi', 'Change password')}</Button>
          </SettingsField>
          <SettingsField label={say('Aplikasi autentikator', 'Authenticator app')}>
            {(control) => <Switch {...control} checked={false} onChange={() => {}} />}
          </SettingsField>
          <SettingsField label={say('Pasang', 'Set it up')} tall>
            <QrCode
              text={SECRET}
              label={say('Kode QR untuk aplikasi autentikator', 'QR code for the authenticator app')}
            />
            <Field label={say('Kode', 'Code')} inputMode="numeric" />
          </SettingsField>
        </SettingsCard>
      </div>
    </Section>
  );
}
