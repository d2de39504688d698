/*
 * Lays out the account settings as one section: a heading, two columns, then the session list and
 * the deletion card across the full width. The panel holds no account data itself and passes none
 * down; it only fetches translated texts. The blocks it places take no props from it, so they can
 * be moved without rewiring.
 */
import { useTranslate } from '#i18n/useTranslate';
import { keepFocus } from '#ui/keepFocus';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsColumns } from '#ui/SettingsColumns';
import { SettingsHead } from '#ui/SettingsHead';
import { AccountDeletionCard } from './AccountDeletionCard';
import { EmailField } from './EmailField';
import { PasswordField } from './PasswordField';
import { PreferencesCard } from './PreferencesCard';
import { SessionsTable } from './SessionsTable';
import { TelegramField } from './TelegramField';
import { TwofaCard } from './TwofaCard';
import './accountPanel.css';

/** Panel for preferences, sign-in, sessions and the deletion of the account. */
export default function AccountPanel() {
  const t = useTranslate();
  // `keepFocus` is imported, so React sees the same ref function on each render and does not call
  // it anew. `tabIndex={-1}` lets scripts focus the section without adding a Tab stop.
  return (
    <section className="plate" ref={keepFocus} tabIndex={-1}>
      <SettingsHead title={t('account.head.title')} desc={t('account.head.desc')} />
      <SettingsColumns
        left={
          <>
            <PreferencesCard />
            <SettingsCard title={t('account.email.title')}>
              <EmailField />
              <PasswordField />
              <TelegramField />
            </SettingsCard>
          </>
        }
        right={<TwofaCard />}
      />
      <SessionsTable />
      <AccountDeletionCard />
    </section>
  );
}
