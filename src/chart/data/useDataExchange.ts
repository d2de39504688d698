import { pairsQuery } from '#core/data/market';
import { preferredExchange } from '#core/data/preferredExchange';
import type { PairView } from '#core/format/pairView';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';

/** The exchange whose candles a chart shows: the preferred one, or the pair's own where that one lacks the pair. */
export function useDataExchange({ sym, exchange: own }: PairView) {
  const preferred = useLiveValue(preferredExchange);
  const isElsewhere = Boolean(own && preferred && own !== preferred);
  const { data } = useServiceQuery(pairsQuery(isElsewhere ? preferred : undefined, sym));
  const isMissing = isElsewhere && data !== undefined && !data.some(({ symbol }) => symbol === sym);
  return { exchange: (isMissing && own) || preferred, missingOn: isMissing ? preferred : null };
}
