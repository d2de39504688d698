import { numberOrNull } from '#base/numberOrNull';
import { systemInfoQuery } from '#core/data/system';
import { useServiceQuery } from '#core/query/useServiceQuery';

const USUAL_OFFSET = 12;
const MOST_OFFSET = 500;

export const rightOffset = (setting: unknown): number =>
  Math.min(Math.max(Math.trunc(numberOrNull(setting) ?? USUAL_OFFSET), 0), MOST_OFFSET);

/** How many empty places a chart shows behind its last bar at first. The service decides it. */
export function useRightOffset(): number {
  const { data } = useServiceQuery(systemInfoQuery(), { select: (info) => rightOffset(info.chart_right_offset_bars) });
  return data ?? USUAL_OFFSET;
}
