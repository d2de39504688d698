import type { Stop } from '#base/Stop';

/** Bar numbers, with fractions; beyond both ends there is empty room. */
export interface BarRange {
  readonly from: number;
  readonly to: number;
}

/** The stretch of bars in sight. */
export interface View {
  range(): BarRange | null;
  show(range: BarRange): void;
  /** `byUser` is false when `show` or new bars moved it. */
  onMove(hear: (range: BarRange, byUser: boolean) => void): Stop;
}
