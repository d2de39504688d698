/*
 * Shows the pairs of an exchange under tabs, one for each view, with a search. Rows take a fixed
 * path: `rowsOfView` picks and sorts them, `searchRows` filters them, `useKeptOrder` settles their
 * order and `PairsTable` shows them. The table is keyed by view and exchange, so changing either
 * mounts a new one, while typing a search keeps it.
 */
import { Search } from 'lucide-react';
import { type ComponentProps, useState } from 'react';
import { useSearchParamState } from '#base/useSearchParamState';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { pairsQuery } from '#core/data/market';
import { watchlistQuery } from '#core/data/watchlist';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { ExchangeTickers } from '#markets/useExchangeTickers';
import { IconButton } from '#ui/IconButton';
import { Note } from '#ui/Note';
import { SearchField } from '#ui/SearchField';
import { Tabs } from '#ui/Tabs';
import { useKeptOrder } from '#ui/useKeptOrder';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { MARKET_VIEWS, type MarketRow, rowsOfView, searchRows } from './marketRows';
import { PairsTable } from './PairsTable';
import './pairs.css';

interface PairsPanelProps {
  readonly exchange: string;
  /** All pairs of the exchange. Their figures are null until the tickers have loaded. */
  readonly market: readonly MarketRow[];
  readonly figures: ExchangeTickers;
  readonly onNav: NavigateTab;
}

export function PairsPanel({ exchange, market, figures, onNav }: PairsPanelProps) {
  const t = useTranslate();
  const isPhone = usePhoneWidth();
  const [chosen, setView] = useSearchParamState('view', 'popular');
  // An unknown value falls back to `popular`, so that the lookups by view below find an entry.
  const view = MARKET_VIEWS.find((name) => name === chosen) ?? 'popular';
  const [search, setSearch] = useState('');
  const [isSearchOpen, setSearchOpen] = useState(false);
  // Only the state of this query is used here, for loading and failure; the rows themselves come
  // from `market`.
  const pairs = useServiceQuery(pairsQuery(exchange, undefined, 1000));
  const watchlist = useServiceQuery(watchlistQuery());
  const watched = watchlist.data?.items ?? [];

  // `searchRows` compares letters as they are and expects capitals: ' btc ' becomes 'BTC'.
  const wanted = search.trim().toUpperCase();
  const found = searchRows(rowsOfView(view, market, watched), wanted);
  const isWatchlist = view === 'watchlist';
  // Without tickers there is no order to keep yet.
  const isOrdered = isWatchlist || Boolean(figures.tickers);
  // The key names what makes this another list. When the tickers arrive, `popular||okx|false`
  // becomes `popular||okx|true`, so the rows sorted by real figures count as a new list.
  const rows = useKeptOrder(`${view}|${wanted}|${exchange}|${isOrdered}`, found);
  const request = isWatchlist ? watchlist : pairs;
  // Without an exchange the query does not run, so the list is shown as empty instead of loading for ever.
  const isListed = request.data !== undefined || (!isWatchlist && !exchange);
  // A change that is still null counts as 0, so gainers and losers would be empty while the
  // figures are coming, and would look like a search without a match. The other views can list
  // their pairs already.
  const isKnown = isListed && !(figures.areComing && (view === 'gainers' || view === 'losers'));

  const labels = {
    popular: t('markets.viewPopular'),
    all: 'Top Movers',
    watchlist: 'Watchlist',
    gainers: 'Gainers',
    losers: 'Losers',
  };
  const field: ComponentProps<typeof SearchField> = {
    label: t('markets.searchPairPlaceholder'),
    value: search,
    onSearch: setSearch,
  };
  // Text in the search keeps the field open even after the button is pressed, so that a filter in
  // force stays visible on a phone.
  const isFieldShown = isSearchOpen || wanted !== '';
  return (
    <section className="market-pairs">
      <Tabs
        label="Pairs"
        tall
        tabs={MARKET_VIEWS.map((value) => ({ value, label: labels[value] }))}
        value={view}
        onChange={setView}
        end={
          isPhone ? (
            <IconButton
              icon={Search}
              label={field.label}
              aria-expanded={isFieldShown}
              onClick={() => setSearchOpen(!isSearchOpen)}
            />
          ) : (
            <SearchField {...field} />
          )
        }
      >
        {isPhone && isFieldShown && <SearchField {...field} autoFocus={isSearchOpen} />}
        <PairsTable
          key={`${view} ${exchange}`}
          label={labels[view]}
          rows={isKnown ? rows : undefined}
          request={request}
          empty={t(isWatchlist && !wanted ? 'markets.watchlistEmpty' : 'markets.noPairMatch')}
          exchange={exchange}
          watched={watched}
          onNav={onNav}
        />
      </Tabs>
      {figures.areOld && (
        <div className="silence">
          <Note tone="warn">{t('markets.oldFigures')}</Note>
        </div>
      )}
    </section>
  );
}
