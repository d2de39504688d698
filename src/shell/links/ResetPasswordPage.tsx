import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import { useTranslate } from '#i18n/useTranslate';
import { usePageTitle } from '#shell/usePageTitle';

export default function ResetPasswordPage() {
  const t = useTranslate();
  usePageTitle(t('resetPassword.title'));
  return (
    <main>
      <EmptyScreen name={t('resetPassword.title')} />
    </main>
  );
}
