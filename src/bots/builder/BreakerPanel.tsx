import type { ReactNode } from 'react';
import type { BreakerValues } from '#engines/bots/BreakerValues';

interface Limits {
  readonly min: number;
  readonly max: number;
}

interface BreakerPanelProps {
  readonly values: BreakerValues;
  /** Gets what has changed; always the same function, so that the panel rests while others are typed into. */
  readonly onChange: (change: Partial<BreakerValues>) => void;
  /** What can be chosen for too large a drawdown. */
  readonly actions: readonly string[];
  readonly lossModes?: readonly BreakerValues['dailyLossMode'][];
  readonly maxDD?: Limits;
  /** Without it the lock is not shown: a grid bot's follows its capital. */
  readonly capLock?: Limits & {
    /** What the lock is compared with: the exchange's balance, or that of a bot on paper. */
    readonly balance: number | null;
  };
  /** The smallest drawdown that lets every averaging order fill. */
  readonly avgFullDdPct?: number | null;
  /** Null hides the line; without it the capital lock and the drawdown tell. */
  readonly worstLossUsd?: number | null;
  /** The field for the hard stop loss, a `DialedField`, and whether one is set. */
  readonly hardStop?: { readonly field: ReactNode; readonly isSet: boolean };
}

/** What stops a bot that loses: drawdown, loss of a day, capital. */
export function BreakerPanel(_: BreakerPanelProps) {
  return null;
}
