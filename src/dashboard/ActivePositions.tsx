/*
 * Shows the open positions as a table whose rows open their pair, with a button that leads to the
 * trade screen. The list comes from the positions query, unless the user has no trading access, in
 * which case a fixed empty list stands in for the answer. The query's state also goes to the table
 * as `request`, next to the texts for loading, failure and an empty list. Separately, a check
 * driven by a clock marks the panel as old once the answer is no longer fresh.
 */
import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { PairCell } from '#blocks/pairs/PairCell';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { RowSource } from '#blocks/trades/RowSource';
import { isQueryFresh } from '#core/data/tickerFreshness';
import { positionsQuery } from '#core/data/trading/positions';
import type { ListedPosition } from '#core/data/trading/settlingStore';
import { tradingAccess } from '#core/data/tradingAccess';
import { useTradingRequest } from '#core/data/useTradingRequest';
import { formatChangeBadge } from '#core/format/percents';
import { formatSignedUsd } from '#core/format/signedUsd';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import type { Column } from '#ui/Column';
import { ColumnTable } from '#ui/ColumnTable';
import { classes } from '#ui/classes';
import { EmptyState } from '#ui/EmptyState';
import { Figure } from '#ui/Figure';
import { PanelHead } from '#ui/PanelHead';
import { Tag } from '#ui/Tag';
import { usePhoneWidth } from '#ui/usePhoneWidth';

/**
 * `FIRST_ON_PHONES` refers to these columns by `id` as plain strings, so renaming an id here needs
 * the same change there; the compiler does not notice a mismatch. The cells are written outside a
 * component, which is why they call `translate` and not the hook.
 */
const COLUMNS: readonly Column<ListedPosition>[] = [
  {
    id: 'pair',
    head: 'dash.col.pair',
    width: 21,
    // Any direction other than 'long' is shown as short.
    cell: ({ pair, direction }) => <PairCell pair={pair} quote side={direction === 'long' ? 'long' : 'short'} />,
  },
  { id: 'source', head: 'dash.col.source', width: 10, cell: ({ source }) => <RowSource of={source} /> },
  { id: 'qty', head: 'dash.col.qty', width: 9, isFigure: true, cell: ({ qty }) => qty },
  { id: 'entry', head: 'dash.col.entry', width: 10, isFigure: true, cell: ({ entry_price }) => entry_price },
  {
    id: 'pnl',
    head: 'dash.col.pnlUsd',
    width: 11,
    isFigure: true,
    // While a position is settling, a tag takes the place of its amount. The percent column has no
    // such case and still shows its figure.
    cell: ({ upnl_usd: amount, settling }) =>
      settling ? (
        <Tag tone="brand">{translate('positionsCard.openingTag')}</Tag>
      ) : (
        <Figure className="b" text={formatSignedUsd(amount)} result={amount} />
      ),
  },
  {
    id: 'percent',
    head: 'dash.col.pnlPct',
    width: 9,
    isFigure: true,
    cell: ({ upnl_pct: percent }) => <Figure text={formatChangeBadge(percent).text} result={percent} />,
  },
];

/** First columns on phones, where the table scrolls sideways. */
const FIRST_ON_PHONES = ['pair', 'pnl', 'percent'];

const keyOf = ({ id }: ListedPosition) => id;
/**
 * One shared list, so that `positions` stays the same object between renders; a literal `[]` in
 * the component would be a new one each time.
 */
const NONE: readonly ListedPosition[] = [];

/** Open positions, to read only. They are changed and closed on the trade screen. */
export function ActivePositions({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const answer = useServiceQuery(positionsQuery());
  const request = useTradingRequest(answer);
  // The snapshot is a boolean, so a tick renders the panel again only when freshness flips.
  // Without the clock, an answer that merely grows old would cause no render, and the panel would
  // go on looking current.
  const isFresh = useSyncExternalStore(everySecond, () => isQueryFresh(answer));
  // Without an exchange key the query does not run, and no position can be open.
  const positions = useLiveValue(tradingAccess) === 'none' ? NONE : answer.data;
  // Until there is data, `positions` is undefined and the head gets no count, which differs from
  // the 0 of an empty list. `usePhoneWidth` is a hook called within this markup, so no early
  // return may come before it.
  return (
    <section className={classes('active-positions', !isFresh && 'old')}>
      <PanelHead
        title={t('dash.activePositions')}
        count={positions?.length}
        end={
          <Button look="quiet" size="sm" onClick={() => onNav('Trade')}>
            {t('dash.openTrade')}
          </Button>
        }
      />
      <ColumnTable
        label={t('dash.activePositions')}
        columns={COLUMNS}
        first={usePhoneWidth() ? FIRST_ON_PHONES : undefined}
        items={positions}
        request={request}
        keyOf={keyOf}
        loading={t('dash.loadingPositions')}
        failed={t('dash.positionsLoadError')}
        empty={<EmptyState title={t('dash.noPositions')} />}
        openLabel={({ pair }) => t('dash.openChart', { pair })}
        onOpen={({ pair }) => openPair({ symbol: pair }, onNav)}
      />
    </section>
  );
}
