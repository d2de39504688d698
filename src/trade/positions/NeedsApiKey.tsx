import { goTo } from '#base/address';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { EmptyState } from '#ui/EmptyState';

/** In place of a list that only an exchange can fill. */
export function NeedsApiKey() {
  const t = useTranslate();
  return (
    <EmptyState title={t('positionsCard.needApiKey')}>
      <Button onClick={() => goTo({ query: { tab: 'API Keys' } })}>{t('positionsCard.openApiKeys')}</Button>
    </EmptyState>
  );
}
