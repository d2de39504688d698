import { useStore } from 'zustand';
import { DAY } from '#base/durations';
import { timeZoneStore } from '#core/stores/timeZoneStore';
import { timeframeSeconds } from '#engines/candles/timeframeSeconds';
import type { TimeframeCode } from '#records/units';

/** `ChartLook.timeZone` for candles of a timeframe. Those of a day or longer begin at midnight in UTC. */
export function useCandleZone(code: TimeframeCode): string | null {
  const zone = useStore(timeZoneStore, ({ zone }) => zone);
  return timeframeSeconds(code) < DAY ? zone : null;
}
