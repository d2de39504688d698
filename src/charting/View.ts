import type { Stop } from '#base/Stop';

/** A range of bar numbers, with fractions. It may reach beyond the first and the last bar. */
export interface BarRange {
  readonly from: number;
  readonly to: number;
}

/** The visible range of bars. */
export interface View {
  range(): BarRange | null;
  show(range: BarRange): void;
  /** `byUser` is false when `show`, new bars or a resize moved the range. */
  onMove(listener: (range: BarRange, byUser: boolean) => void): Stop;
  /** Calls `listener` when the user double-clicks the time axis. */
  onReset(listener: () => void): Stop;
}
