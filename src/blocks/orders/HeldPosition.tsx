import { useState } from 'react';
import { isQueryFresh } from '#core/data/tickerFreshness';
import { positionsQuery } from '#core/data/trading/positions';
import { tradingAccess } from '#core/data/tradingAccess';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Numeric } from '#records/units';
import { Note } from '#ui/Note';
import { heldNote, type OrderPlace } from './heldNote';

/** Twice the slowest poll of positions. */
const LIST_MAX_AGE_MS = 60_000;

interface HeldPositionProps extends OrderPlace {
  /** Liquidation price of the whole position once the order is filled. */
  readonly liquidation: Numeric | null | undefined;
  /** True once the order is sent: a position that is listed from then on may be its own. */
  readonly isSent?: boolean;
}

/** Names the positions that an order would add to or leave open, now or once its price comes. */
export function HeldPosition({ isSent = false, liquidation, ...order }: HeldPositionProps) {
  const positions = useServiceQuery(positionsQuery());
  const hasNoKey = useLiveValue(tradingAccess) === 'none';
  const isKnown = isQueryFresh(positions, LIST_MAX_AGE_MS);
  const now = heldNote(isKnown ? positions.data : null, order, liquidation);
  const [note, setNote] = useState(now);
  if (!isSent && note !== now) setNote(now);
  if (!note || hasNoKey) return null;
  return (
    <Note tone="warn" className={isKnown ? undefined : 'late'}>
      {note}
    </Note>
  );
}
