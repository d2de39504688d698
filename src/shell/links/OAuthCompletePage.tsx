import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import { useTranslate } from '#i18n/useTranslate';

export default function OAuthCompletePage() {
  const t = useTranslate();
  return (
    <main>
      <EmptyScreen name={t('login.titleLogin')} />
    </main>
  );
}
