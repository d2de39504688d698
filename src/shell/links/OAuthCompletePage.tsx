import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import { useTranslate } from '#i18n/useTranslate';
import { usePageTitle } from '#shell/usePageTitle';

export default function OAuthCompletePage() {
  const t = useTranslate();
  usePageTitle(t('login.tabLogin'));
  return (
    <main>
      <EmptyScreen name={t('login.titleLogin')} />
    </main>
  );
}
