import { memo, useCallback } from 'react';
import { BreakerPanel } from '#bots/builder/BreakerPanel';
import type { BreakerValues } from '#engines/bots/BreakerValues';
import { setBrakes } from '#engines/bots/dcaActs';
import type { Direction, Percent } from '#records/units';
import type { DcaAct } from './dcaForm';
import { StopLossField } from './Sizes';

/** Range of the capital lock in dollars, where the balance does not limit it. */
const [LEAST_LOCK, MOST_LOCK] = [10, 20_000];

interface BrakesProps {
  readonly brakes: BreakerValues;
  readonly stopLoss: Percent | null;
  readonly direction: Direction;
  readonly balance: number | null;
  readonly mostLock: number | null;
  /** Smallest drawdown limit that lets every averaging order fill. */
  readonly avgFullDdPct: number | null;
  readonly worstLossUsd: number | null;
  readonly act: DcaAct;
}

/** Stop loss and circuit breakers of a DCA bot. */
export const Brakes = memo(function Brakes(props: BrakesProps) {
  const { brakes, stopLoss, direction, balance, mostLock, avgFullDdPct, worstLossUsd, act } = props;
  const change = useCallback((part: Partial<BreakerValues>) => act(setBrakes(part)), [act]);
  const stop = Number(stopLoss);
  return (
    <BreakerPanel
      values={brakes}
      onChange={change}
      capLock={{ min: Math.min(LEAST_LOCK, mostLock ?? LEAST_LOCK), max: mostLock ?? MOST_LOCK, balance }}
      avgFullDdPct={avgFullDdPct}
      worstLossUsd={worstLossUsd}
      hardStop={<StopLossField stopLoss={stop} direction={direction} act={act} />}
      isStopSet={stop > 0}
    />
  );
});
