import type { ReactNode } from 'react';
import { positionsQuery } from '#core/data/trading/positions';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Position } from '#records/trading';
import { useLiveMark } from './useLiveMark';

interface PositionNowProps {
  /** As it was last known. */
  readonly position: Position;
  readonly children: (now: Position, mark: number | null) => ReactNode;
}

/** A figure of a question that may stand open for minutes: it goes on with the position and the market. */
export function PositionNow({ position, children }: PositionNowProps) {
  const { data } = useServiceQuery(positionsQuery(), {
    select: (rows) => rows.find(({ id }) => id === position.id) ?? null,
  });
  const now = data ?? position;
  const mark = useLiveMark(now);
  return children(now, mark);
}
