import { useRef } from 'react';
import { miniTrendQuery } from '#core/data/market';
import { queryClient } from '#core/query/queryClient';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { Sparkline } from '#ui/Sparkline';
import { useRestsInSight } from './useRestsInSight';

interface MiniTrendProps {
  readonly symbol: string;
  readonly exchange: string | undefined;
  /** Colours the curve, like the figure beside it. */
  readonly change: number | null;
}

/** Price curve of a pair over 24 hours. Loads once its row has come to rest in view. */
export function MiniTrend(props: MiniTrendProps) {
  const place = useRef<HTMLSpanElement>(null);
  const { queryKey } = miniTrendQuery(props.symbol, props.exchange);
  const isSeen = useRestsInSight(place, () => queryClient.getQueryData(queryKey) !== undefined);
  return (
    <span ref={place} className="mini-trend">
      {isSeen && <Trend {...props} />}
    </span>
  );
}

function Trend({ symbol, exchange, change }: MiniTrendProps) {
  const { data, isError } = useServiceQuery(miniTrendQuery(symbol, exchange));
  if (!data && !isError) return null;
  const closes = (data ?? []).map(({ close }) => close).filter(Number.isFinite);
  return <Sparkline values={closes} tone={change === null ? undefined : change >= 0 ? 'bull' : 'bear'} />;
}
