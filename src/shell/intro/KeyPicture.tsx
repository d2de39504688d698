import { Check, Shield, X } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';

/** Exchanges use these names in every language. */
const PERMISSIONS = [
  { name: 'Read', isGiven: true },
  { name: 'Trade', isGiven: true },
  { name: 'Withdraw', isGiven: false },
];

/** Shows what an exchange key allows the service to do, and what not. */
export function KeyPicture() {
  const t = useTranslate();
  return (
    <div className="intro-key">
      <Icon of={Shield} />
      <dl>
        <div>{t('intro.s2.kartu')}</div>
        {PERMISSIONS.map(({ name, isGiven }) => (
          <div key={name}>
            <dt>{name}</dt>
            <dd className={isGiven ? 'up' : 'dn'}>
              <span className="vh">{isGiven ? '✓' : '✗'}</span>
              <Icon of={isGiven ? Check : X} />
            </dd>
          </div>
        ))}
      </dl>
    </div>
  );
}
