/*
 * Reads the watchlist and shows a note that names the default pair, but only once the list is
 * known to be empty.
 */
import { watchlistQuery } from '#core/data/watchlist';
import { DEFAULT_PAIR_VIEW } from '#core/format/pairView';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';

/** Tells users without a watchlist why this pair is shown. */
export function EmptyWatchlist() {
  const t = useTranslate();
  const { data } = useServiceQuery(watchlistQuery());
  // Without data the list is still unknown, so nothing is said yet. An answer that lacks `items`
  // counts as empty.
  if (!data || (data.items ?? []).length > 0) return null;
  return (
    <Note className="watchlist-empty-nudge">
      <b>{t('tradeScreen.emptyWatchlistTitle')}</b>{' '}
      <RichText
        text="tradeScreen.emptyWatchlistDesc"
        tags={{ b: (run) => <b>{run}</b> }}
        values={{ sym: DEFAULT_PAIR_VIEW.sym }}
      />
    </Note>
  );
}
