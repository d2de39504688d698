import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import { useTranslate } from '#i18n/useTranslate';

export default function ResetPasswordPage() {
  const t = useTranslate();
  return (
    <main>
      <EmptyScreen name={t('resetPassword.title')} />
    </main>
  );
}
