import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import { useTranslate } from '#i18n/useTranslate';
import { usePageTitle } from '#shell/usePageTitle';

export default function VerifyEmailPage() {
  const t = useTranslate();
  usePageTitle(t('verifyEmail.title'));
  return (
    <main>
      <EmptyScreen name={t('verifyEmail.title')} />
    </main>
  );
}
