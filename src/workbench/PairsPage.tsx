/*
 * Tries out the pair dropdown with the user's watchlist as its items and prints the symbol of the
 * pair chosen.
 */
import { useState } from 'react';
import { PairDropdown } from '#blocks/pair-picker/PairDropdown';
import { watchlistQuery } from '#core/data/watchlist';
import { DEFAULT_PAIR_VIEW, toPairView } from '#core/format/pairView';
import { useServiceQuery } from '#core/query/useServiceQuery';

/** Pair picker, as in the builders of bots. */
export default function PairsPage() {
  const [pair, setPair] = useState(DEFAULT_PAIR_VIEW);
  // Until the watchlist has arrived, or if it fails, the dropdown gets an empty list.
  const watchlist = useServiceQuery(watchlistQuery());
  return (
    <div className="body" style={{ padding: 16 }}>
      <PairDropdown
        pair={pair}
        items={watchlist.data?.items ?? []}
        usedExchange="okx"
        marketLabel="OKX"
        onSelect={(item) => setPair(toPairView(item))}
      />
      <output>{pair.sym}</output>
    </div>
  );
}
