import type { ReactNode } from 'react';
import { positionsQuery } from '#core/data/trading/positions';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Position } from '#records/trading';
import { useLiveMark } from './useLiveMark';

interface PositionNowProps {
  /** Last known state of the position. */
  readonly position: Position;
  readonly children: (now: Position, mark: number | null) => ReactNode;
}

/** A figure in a question that may be open for minutes: it follows the position and the market. */
export function PositionNow({ position, children }: PositionNowProps) {
  const { data } = useServiceQuery(positionsQuery(), {
    select: (rows) => rows.find(({ id }) => id === position.id) ?? null,
  });
  const now = data ?? position;
  const { mark, look } = useLiveMark(now);
  return <span className={look}>{children(now, mark)}</span>;
}
