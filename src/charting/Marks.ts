/*
 * Describes the arrows and circles that a layer draws on candles, handed over as one whole list.
 */
import type { UnixSeconds } from '#records/units';

export interface Mark {
  readonly time: UnixSeconds;
  readonly isAbove: boolean;
  readonly shape: 'arrow' | 'circle';
  readonly color: string;
  readonly text?: string;
}

/** One layer's marks on the candles. */
export interface Marks {
  show(marks: readonly Mark[]): void;
  remove(): void;
}
