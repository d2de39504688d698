/*
 * Lists the pairs of one tab, with a search field, chips for the tabs and a star in each row. The
 * parent holds the tab, while the search text lives here and so survives a change of tab. Rows
 * come from `usePickerRows` and are narrowed by the search without a new request. A chosen pair
 * goes up through `onChoose`, whereas a star changes the watchlist directly.
 */
import { useState } from 'react';
import { exchangesQuery } from '#core/data/market';
import { addToWatchlistMutation, removeFromWatchlistMutation } from '#core/data/watchlist';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Chips } from '#ui/Chips';
import { CloseButton } from '#ui/overlays/CloseButton';
import { SearchList } from '#ui/SearchList';
import { PickerCells } from './PickerCells';
import { type PickerRow, type PickerTab, usePickerRows } from './usePickerRows';

interface PickerListProps {
  readonly tab: PickerTab;
  readonly onTab: (tab: PickerTab) => void;
  readonly exchange: string;
  readonly activeSymbol: string | undefined;
  readonly onChoose: (symbol: string) => void;
}

export function PickerList({ tab, onTab, exchange, activeSymbol, onChoose }: PickerListProps) {
  const t = useTranslate();
  const [search, setSearch] = useState('');
  const { rows, hasFailed, isLoading, watchedCount } = usePickerRows(tab, exchange);
  // Undefined until the exchanges have loaded. The cells get it compared with `true`, so they show
  // USDT until the answer says otherwise.
  const isInUsd = useServiceQuery(exchangesQuery(), {
    select: (exchanges) => exchanges.find(({ id }) => id === exchange)?.quote_currency_actual === 'USD',
  }).data;
  const { run: addToWatchlist } = useServiceMutation(addToWatchlistMutation);
  const { run: removeFromWatchlist } = useServiceMutation(removeFromWatchlistMutation);

  // Only the typed text is put in upper case, so the match relies on symbols and bases that are in
  // upper case already. Typing " btc" gives "BTC" and finds BTCUSDT.
  const wanted = search.trim().toUpperCase();
  // An empty search keeps the whole list, because each string includes the empty one.
  const found = rows.filter(({ symbol, base }) => symbol.includes(wanted) || base.includes(wanted));

  function emptyText(): string {
    // The order matters: a failed or running load is told first, so that the search or the tab
    // isn't blamed for a list that never arrived.
    if (hasFailed) return t('pairPicker.errorLoad');
    if (isLoading) return t('pairPicker.loading');
    // The tabs other than `semua` hold a selection, so a pair that isn't found there may still
    // exist. They get a text of their own.
    if (search) return t(tab === 'semua' ? 'pairPicker.emptySearch' : 'pairPicker.emptySearchHere', { query: search });
    return t(tab === 'favorit' ? 'pairPicker.emptyWatchlist' : 'pairPicker.emptyNone');
  }

  function toggleStar({ symbol, inWatchlist, watchlistExchange }: PickerRow): void {
    // An entry is removed under the exchange it was saved with, which may differ from the one
    // listed now. A new entry is saved under the listed one, and without an exchange none is
    // added.
    if (inWatchlist && watchlistExchange) removeFromWatchlist({ exchange: watchlistExchange, symbol });
    else if (exchange) addToWatchlist({ exchange, symbol });
  }

  return (
    <SearchList
      label={t('pairPicker.searchPlaceholder')}
      search={search}
      onSearch={setSearch}
      items={found}
      keyOf={({ symbol }) => symbol}
      chosenKey={activeSymbol}
      onChoose={({ symbol }) => onChoose(symbol)}
      filter={
        <>
          <CloseButton label={t('pairPicker.closeLabel')} />
          <Chips
            label={t('pairPicker.dialogLabel')}
            chips={[
              { value: 'favorit', label: t('pairPicker.tabFavorit'), count: watchedCount },
              { value: 'populer', label: t('pairPicker.tabPopuler') },
              { value: 'top', label: t('pairPicker.tabTopMovers') },
              { value: 'semua', label: t('pairPicker.tabSemua') },
            ]}
            value={tab}
            onChange={onTab}
          />
        </>
      }
      columns={
        <>
          <th className="star">
            <span className="vh">{t('pairPicker.tabFavorit')}</span>
          </th>
          <th className="pair">Pair</th>
          <th className="r price">{t('pairPicker.colPrice')}</th>
          <th className="r">24H %</th>
          <th className="r volume">Volume</th>
        </>
      }
      empty={emptyText()}
    >
      {(row, tabIndex) => (
        <PickerCells row={row} isInUsd={isInUsd === true} tabIndex={tabIndex} onStar={() => toggleStar(row)} />
      )}
    </SearchList>
  );
}
