/*
 * Lists the pairs of the user's watchlist as tiles that open the chart of a pair, with a button
 * that leads to the Markets tab. One query feeds it all: ListStates receives both the items and
 * the request, and calls the function inside it with the items to draw. Both ways out of the list
 * go through onNav, directly for the button and by way of openPair for a tile.
 */
import { positiveOrNull } from '#base/positiveOrNull';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { watchlistQuery } from '#core/data/watchlist';
import { pairName } from '#core/format/pairName';
import { formatChangeBadge } from '#core/format/percents';
import { formatPrice } from '#core/format/prices';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { ListStates } from '#ui/ListStates';
import { PanelHead } from '#ui/PanelHead';
import { PressableTile } from '#ui/PressableTile';
import './watchedPairs.css';

/** The user's watchlist, with price and daily change. */
export function WatchedPairs({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  // The whole answer is kept, not just its data, because ListStates also needs the request to tell
  // loading, failure and an empty list apart.
  const answer = useServiceQuery(watchlistQuery());
  return (
    <section className="watched-pairs">
      <PanelHead
        title={t('dash.watchlist')}
        end={
          <Button look="quiet" size="sm" onClick={() => onNav('Markets')}>
            {t('dash.manage')}
          </Button>
        }
      />
      <ListStates
        items={answer.data?.items}
        request={answer}
        loading={t('ui.loading')}
        failed={t('dash.watchlistLoadError')}
        empty={<p className="list-line">{t('dash.watchlistEmpty')}</p>}
        expected={4}
      >
        {(items) => (
          <ul>
            {items.map(({ symbol, exchange, current_price, change_24h_pct: change }) => {
              // The symbol is split only for display, so that the quote can be muted. The label
              // and openPair use the full symbol.
              const { base, quote } = pairName(symbol);
              // The key joins exchange and symbol, since the same symbol can be listed for two
              // exchanges and would otherwise give duplicate keys.
              return (
                <li key={`${exchange} ${symbol}`}>
                  <PressableTile
                    label={t('dash.openChart', { pair: symbol })}
                    onOpen={() => openPair({ symbol }, onNav)}
                  >
                    <span className="m">
                      {base}
                      <span className="mu">{quote}</span>
                    </span>
                    <Figure text={formatPrice(positiveOrNull(current_price))} />
                    <Figure text={formatChangeBadge(change).text} result={change} />
                  </PressableTile>
                </li>
              );
            })}
          </ul>
        )}
      </ListStates>
    </section>
  );
}
