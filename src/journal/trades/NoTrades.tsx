import { useTranslate } from '#i18n/useTranslate';
import { EmptyState } from '#ui/EmptyState';

/** Shown instead of the trades of a period without any. The log leaves out those of grid and DCA bots. */
export function NoTrades({ isOfBots }: { readonly isOfBots: boolean }) {
  const t = useTranslate();
  return <EmptyState title={t(isOfBots ? 'journal.log.onlyBots' : 'journal.log.emptyDate')} />;
}
