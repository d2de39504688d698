/*
 * Ranks the points of the time axis by local time: copies are shifted by the zone's offset and
 * weighed by the base class, then only their weights are written back, so the points keep their
 * real times.
 */
import { defaultHorzScaleBehavior, type IHorzScaleBehavior, type Time } from 'lightweight-charts';
import { toKitTime } from './toKitTime';

const Base = defaultHorzScaleBehavior();

/** Time axis of `lightweight-charts`, with days that begin at midnight in the user's time zone. */
export class ZonedTime extends Base {
  readonly #offset: (seconds: number) => number;

  constructor(offset: (seconds: number) => number) {
    super();
    this.#offset = offset;
  }

  override fillWeightsForPoints(
    points: Parameters<IHorzScaleBehavior<Time>['fillWeightsForPoints']>[0],
    start: number,
  ): void {
    // A weight depends on the point before, so that one is shifted too: for `start` 5 the slice
    // begins at 4.
    const from = Math.max(0, start - 1);
    const local = points.slice(from).map((point) => {
      const time = Number(point.originalTime);
      return { ...point, time: this.convertHorzItemToInternal(toKitTime(time + this.#offset(time))) };
    });
    super.fillWeightsForPoints(local, start - from);
    for (const [number, { timeWeight }] of local.entries()) {
      const point = points[from + number];
      if (point) point.timeWeight = timeWeight;
    }
  }
}
