import { useRef } from 'react';
import { miniTrendQuery } from '#core/data/market';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { Sparkline } from '#ui/Sparkline';
import { useRestsInSight } from './useRestsInSight';

interface MiniTrendProps {
  readonly symbol: string;
  readonly exchange: string | undefined;
  /** Its sign gives the colour, as that of the figure beside it. */
  readonly change: number | null;
}

/** How a pair has gone within 24 hours. It is asked for when its row rests in sight. */
export function MiniTrend({ symbol, exchange, change }: MiniTrendProps) {
  const place = useRef<HTMLSpanElement>(null);
  const isSeen = useRestsInSight(place);
  const { data, isError } = useServiceQuery(miniTrendQuery(symbol, exchange, isSeen));
  const closes = data?.map(({ close }) => close).filter(Number.isFinite);
  const tone = change === null ? undefined : change >= 0 ? 'bull' : 'bear';
  return (
    <span ref={place} className="mini-trend">
      {(closes || isError) && <Sparkline values={closes ?? []} tone={tone} />}
    </span>
  );
}
