import { ConnectKeyButton } from '#blocks/exchange-keys/ConnectKeyButton';
import { useTranslate } from '#i18n/useTranslate';
import { EmptyState } from '#ui/EmptyState';

/** Replaces a list that needs an exchange key. */
export function NeedsApiKey() {
  const t = useTranslate();
  return (
    <EmptyState title={t('positionsCard.needApiKey')}>
      <ConnectKeyButton />
    </EmptyState>
  );
}
