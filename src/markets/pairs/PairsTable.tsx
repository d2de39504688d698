/*
 * Shows the pairs as a table, opens a pair when its row is pressed and changes the watchlist when
 * its star is pressed. The scroll position outlives the component in the module variable `left`:
 * `open` writes it before navigating, and the next table that has its rows applies it if it shows
 * the same list, then clears it. Both callbacks are memoised, so that `PairRow` can skip renders.
 */
import { useCallback, useLayoutEffect, useRef } from 'react';
import { openPairWithZones } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { addToWatchlistMutation, removeFromWatchlistMutation } from '#core/data/watchlist';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useTranslate } from '#i18n/useTranslate';
import type { WatchlistItem } from '#records/watchlist';
import { ListStates, type ListStatesProps } from '#ui/ListStates';
import { LongTableRows } from '#ui/LongTableRows';
import { Table } from '#ui/Table';
import type { MarketRow } from './marketRows';
import { PairRow } from './PairRow';

interface PairsTableProps {
  readonly label: string;
  /**
   * Undefined while unknown; an empty list counts as loaded.
   */
  readonly rows: readonly MarketRow[] | undefined;
  readonly request: ListStatesProps<MarketRow>['request'];
  readonly empty: string;
  readonly exchange: string;
  readonly watched: readonly WatchlistItem[];
  readonly onNav: NavigateTab;
}

/** List from which a pair was opened, and how far it was scrolled. The user comes back to the same place. */
let left: { readonly list: string; readonly top: number } | null = null;

export function PairsTable({ label, rows, request, empty, exchange, watched, onNav }: PairsTableProps) {
  const t = useTranslate();
  const { run: add, pending: isAdding } = useServiceMutation(addToWatchlistMutation);
  const { run: remove, pending: isRemoving } = useServiceMutation(removeFromWatchlistMutation);

  const body = useRef<HTMLTableSectionElement>(null);
  // Identifies the list for the scroll position. The search is not part of it.
  const list = `${label} ${exchange}`;
  const isLoaded = rows !== undefined;
  // Runs before the browser paints, so that the list does not flash at its top first. It waits for
  // the rows, because without them there is nothing to scroll.
  useLayoutEffect(() => {
    if (!isLoaded) return;
    if (left?.list === list) body.current?.closest('.scroll')?.scrollTo({ top: left.top });
    // Cleared for another list too, so that an old position is not applied on some later visit.
    left = null;
  }, [isLoaded, list]);

  const open = useCallback(
    (row: MarketRow) => {
      // Read before the navigation starts, while the table is still in the page; 0 if no scrolling
      // parent is found.
      left = { list, top: body.current?.closest('.scroll')?.scrollTop ?? 0 };
      openPairWithZones('market-row', { symbol: row.symbol, exchange: row.exchange || exchange || undefined }, onNav);
    },
    [list, exchange, onNav],
  );
  const star = useCallback(
    (symbol: string) => {
      // Matches by symbol alone, so the item may belong to another exchange, and its own exchange
      // must be sent to remove it. If a symbol is listed for two exchanges, one press removes the
      // later item and the star stays on for the other.
      const item = watched.findLast((each) => each.symbol === symbol);
      if (item) remove({ exchange: item.exchange, symbol });
      else if (exchange) add({ exchange, symbol });
    },
    [watched, exchange, add, remove],
  );

  const watchedSymbols = new Set(watched.map(({ symbol }) => symbol));
  return (
    <Table label={label}>
      <colgroup>
        <col />
        <col />
        <col />
        <col />
        <col />
      </colgroup>
      <thead>
        <tr>
          <th>Pair /USDT</th>
          <th className="r">Price</th>
          <th className="r">24h Change</th>
          <th className="r">Trend</th>
          <th className="r">24h Volume</th>
        </tr>
      </thead>
      <tbody ref={body}>
        <ListStates
          items={rows}
          request={request}
          loading={t('markets.loadingPairs')}
          failed={t('markets.errorLoadPairs')}
          empty={empty}
          columns={5}
          expected={8}
        >
          {(items) => (
            <LongTableRows items={items} keyOf={({ id }) => id}>
              {(row) => (
                <PairRow
                  row={row}
                  exchange={row.exchange || exchange || undefined}
                  isWatched={watchedSymbols.has(row.symbol)}
                  isBusy={isAdding || isRemoving}
                  onOpen={open}
                  onStar={star}
                />
              )}
            </LongTableRows>
          )}
        </ListStates>
      </tbody>
    </Table>
  );
}
