import { ConnectKeyButton } from '#blocks/exchange-keys/ConnectKeyButton';
import { useTranslate } from '#i18n/useTranslate';
import { EmptyState } from '#ui/EmptyState';

/** In place of a list that only an exchange can fill. */
export function NeedsApiKey() {
  const t = useTranslate();
  return (
    <EmptyState title={t('positionsCard.needApiKey')}>
      <ConnectKeyButton />
    </EmptyState>
  );
}
