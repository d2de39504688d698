/*
 * Draws the watchlist as a panel of pressable tiles with a search field and a sort menu. The query
 * supplies the items, local state holds the search text, the order and whether the list is
 * unfolded, and `arrangeTiles` works out the tiles from these on each render. Since the arranged
 * list is not stored, it can't fall out of step with the data or the controls. A failed query
 * replaces the panel with a note and a retry button, and without items nothing is drawn.
 */
import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { openPair } from '#blocks/screens/openPair';
import { watchlistQuery } from '#core/data/watchlist';
import { formatChangeBadge } from '#core/format/percents';
import { formatPrice } from '#core/format/prices';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { Note } from '#ui/Note';
import { Select } from '#ui/overlays/Select';
import { PanelHead } from '#ui/PanelHead';
import { PressableTile } from '#ui/PressableTile';
import { SearchField } from '#ui/SearchField';
import { Tiles } from '#ui/Tiles';
import { arrangeTiles, TILE_ORDERS, type TileOrder } from './arrangeTiles';
import './watchlistTiles.css';

/** The user's watchlist as tiles. A press opens the pair. */
export function WatchlistTiles({ activeSymbol }: { readonly activeSymbol: string }) {
  const t = useTranslate();
  const { data, isError, refetch } = useServiceQuery(watchlistQuery());
  const [search, setSearch] = useState('');
  const [order, setOrder] = useState<TileOrder>('default');
  // Stays set while a search hides the button, so clearing the search brings back the unfolded
  // list.
  const [isWhole, setIsWhole] = useState(false);
  // `data` is undefined until the first answer, so loading looks the same as an empty watchlist
  // here: both render nothing.
  const items = data?.items ?? [];

  // Has to come before the check for an empty list. A first load that fails leaves no items, and
  // the other order would hide the error together with its retry button.
  if (isError) {
    return (
      <section className="watchlist-tiles" aria-label={t('tradeWatchlist.title')}>
        <PanelHead title={t('tradeWatchlist.title')} />
        <Note
          tone="bad"
          end={
            <Button look="quiet" size="sm" onClick={() => refetch()}>
              {t('tradeWatchlist.retry')}
            </Button>
          }
        >
          {t('tradeWatchlist.loadError')}
        </Note>
      </section>
    );
  }
  // Counts the items before the search. A search without matches therefore keeps the panel and its
  // search field, and shows the text for no matches instead.
  if (items.length === 0) return null;

  // `found` counts the matches before the list is cut. With 20 items and no search, 16 tiles are
  // shown and the button offers all 20.
  const { shown, found, canGrow } = arrangeTiles(items, { search, order, isWhole });
  return (
    <section className="watchlist-tiles" aria-label={t('tradeWatchlist.title')}>
      <PanelHead
        title={t('tradeWatchlist.title')}
        count={items.length}
        end={
          <>
            <SearchField
              label={t('tradeWatchlist.searchPlaceholder')}
              value={search}
              onChange={(event) => setSearch(event.target.value)}
            />
            <Select
              aria-label={t('tradeWatchlist.sortAria')}
              choices={TILE_ORDERS.map(({ value, text }) => ({ value, label: t(text) }))}
              value={order}
              onChange={setOrder}
            />
          </>
        }
      >
        <span className="hint">{t('tradeWatchlist.hint')}</span>
      </PanelHead>
      {shown.length === 0 ? (
        <p className="none">{t('tradeWatchlist.noMatch')}</p>
      ) : (
        <Tiles label={t('tradeWatchlist.title')} minWidth={150}>
          {shown.map(({ symbol, current_price: price, change_24h_pct: change }) => (
            <PressableTile
              key={symbol}
              label={t('tradeWatchlist.openChart', { symbol })}
              current={symbol === activeSymbol}
              onOpen={() => openPair({ symbol })}
            >
              <CoinIcon symbol={symbol} alt="" />
              <span className="coin-name">
                <b>{symbol.replace(/USDT$/, '')}</b>
                <small>/USDT</small>
              </span>
              <Figure text={numberOrNull(price) === null ? null : `$${formatPrice(price)}`} />
              <Figure className="change" text={formatChangeBadge(change).text} result={change} />
            </PressableTile>
          ))}
        </Tiles>
      )}
      {canGrow && (
        <Button look="quiet" className="grow-tiles" onClick={() => setIsWhole(!isWhole)}>
          {isWhole ? t('tradeWatchlist.showLess') : t('tradeWatchlist.showAll', { count: found })}
        </Button>
      )}
    </section>
  );
}
