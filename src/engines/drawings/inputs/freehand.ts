import type { ChartPoint } from '#engines/drawings/Drawing';
import { exactTime } from '#engines/drawings/exactTime';
import { GIVEN_UP, type PointerOn, type PointInput } from './PointInput';
import { pixelsFrom } from './pixelsFrom';

const STEP_PIXELS = 3;

/** A stroke does not keep to the bars. */
const under = ({ x, space, point }: PointerOn): ChartPoint => ({ time: exactTime(space, x), price: point.price });

/** In one go, with the pointer held down. */
export const freehand: PointInput = {
  press: (_, at) => ({ points: [under(at)] }),
  move(points, at) {
    const last = points.at(-1);
    return last && pixelsFrom(last, at) < STEP_PIXELS ? points : [...points, under(at)];
  },
  release: (points) => (points.length >= 2 ? { points, isWhole: true } : GIVEN_UP),
};
