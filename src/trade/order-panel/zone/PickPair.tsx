/*
 * Offers the watched pairs that match the search, plus the typed text itself when it makes a valid
 * pair that isn't listed. Pressing a pair stores it in the form and moves on to the scan step.
 * When there is nothing to offer, a hint tells why: the text is no pair, the watchlist is empty,
 * or it could not be loaded.
 */
import { useState } from 'react';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { watchlistQuery } from '#core/data/watchlist';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { SearchField } from '#ui/SearchField';
import { detectPairList, manualPairCandidate } from './detectPairs';
import type { ZoneFormProps } from './ZoneForm';

/** The pair to look for zones on: a watched one, or any that is typed. */
export function PickPair({ change }: Pick<ZoneFormProps, 'change'>) {
  const t = useTranslate();
  const [pairSearch, setPairSearch] = useState('');
  const { data: watchlist, isPending } = useServiceQuery(watchlistQuery());
  const listed = detectPairList(watchlist, pairSearch);
  // Compared with the whole watchlist and not just the matches, and only once it is there; before
  // that, a watched pair could pass for a typed one. The same object goes into the list below,
  // which is why comparing by identity finds the typed entry.
  const typed = isPending ? null : manualPairCandidate(pairSearch, detectPairList(watchlist, ''));
  // Not set while loading, so the hint about an empty list doesn't flash up first.
  const isEmpty = !isPending && listed.length === 0 && !typed;
  return (
    <div className="block">
      <span className="hint">{t('orderPanel.detectPickHint')}</span>
      <SearchField
        label={t('orderPanel.pairSearchPlaceholder')}
        autoComplete="off"
        value={pairSearch}
        onChange={(event) => setPairSearch(event.target.value)}
      />
      {isPending && <span className="hint">{t('orderPanel.loadingWatchlist')}</span>}
      <div className="zone-pairs scroll">
        {[...listed, ...(typed ? [typed] : [])].map((pair) => (
          <button
            key={pair.sym}
            type="button"
            className={classes('zone-card', pair === typed && 'typed')}
            title={pair === typed ? t('orderPanel.manualPairTitle', { sym: pair.sym }) : undefined}
            onClick={() => change({ detectPair: pair, detectZoneId: null, zonaStep: 'pair' })}
          >
            <CoinIcon symbol={pair.sym} alt="" />
            {pair.base}
          </button>
        ))}
      </div>
      {isEmpty && (
        <span className="hint" role="status">
          {pairSearch.trim()
            ? t('orderPanel.pairInvalidFormat', { q: pairSearch })
            : t(watchlist ? 'orderPanel.watchlistEmpty' : 'tradeWatchlist.loadError')}
        </span>
      )}
    </div>
  );
}
