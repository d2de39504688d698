import { memo } from 'react';
import { symbolUsageQuery } from '#core/data/bots/builderQueries';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';

interface SharedPositionProps {
  readonly pair: string;
  readonly exchange: string;
}

/** Warns that the bot is refused, because the user or a grid bot trades the same pair. Other DCA bots don't count. */
export const SharedPosition = memo(function SharedPosition({ pair, exchange }: SharedPositionProps) {
  const t = useTranslate();
  const { data: usage } = useServiceQuery(symbolUsageQuery(exchange, pair));
  if (!usage?.manual_open && !usage?.grid_active) return null;
  const who = usage.manual_open && usage.grid_active ? 'Both' : usage.manual_open ? 'Manual' : 'Grid';
  return (
    <Note tone="warn">
      {t('dcaBuilder.sharedConflictHave')} {t(`dcaBuilder.sharedConflict${who}`)}{' '}
      {t('dcaBuilder.sharedConflictActiveOn')} <b>{pair}</b> ({exchange}). {t('dcaBuilder.sharedConflictBody')}
    </Note>
  );
});
