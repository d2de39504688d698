import type { ComponentProps } from 'react';
import { goTo } from '#base/address';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';

/** Leads users without a connected exchange to the API keys. */
export function ConnectKeyButton({ size }: Pick<ComponentProps<typeof Button>, 'size'>) {
  const t = useTranslate();
  return (
    <Button size={size} onClick={() => goTo({ query: { tab: 'API Keys' } })}>
      {t('positionsCard.openApiKeys')}
    </Button>
  );
}
