/*
 * Groups the email, password and Telegram fields in one card; it passes them nothing, so each gets
 * its own data.
 */
import { useTranslate } from '#i18n/useTranslate';
import { SettingsCard } from '#ui/SettingsCard';
import { EmailField } from './EmailField';
import { PasswordField } from './PasswordField';
import { TelegramField } from './TelegramField';

export function LoginCard() {
  const t = useTranslate();
  return (
    <SettingsCard title={t('account.email.title')}>
      <EmailField />
      <PasswordField />
      <TelegramField />
    </SettingsCard>
  );
}
