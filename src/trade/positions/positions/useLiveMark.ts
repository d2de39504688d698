import { positiveOrNull } from '#base/positiveOrNull';
import { positionsQuery } from '#core/data/trading/positions';
import { useTicker } from '#core/realtime/useTicker';
import type { Position } from '#records/trading';

interface LiveMark {
  readonly mark: number | null;
  /** Class of the figures that depend on the price. */
  readonly look: 'old' | undefined;
}

const { queryKey } = positionsQuery();

/** Newest mark price of a position, from the socket or the list of positions. */
export function useLiveMark({ pair, exchange, mark_price }: Position): LiveMark {
  const { ticker, isOld } = useTicker(pair, exchange, queryKey);
  return { mark: positiveOrNull(ticker?.mark_price) ?? positiveOrNull(mark_price), look: isOld ? 'old' : undefined };
}
