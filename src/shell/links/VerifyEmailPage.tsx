import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import { useTranslate } from '#i18n/useTranslate';

export default function VerifyEmailPage() {
  const t = useTranslate();
  return (
    <main>
      <EmptyScreen name={t('verifyEmail.title')} />
    </main>
  );
}
