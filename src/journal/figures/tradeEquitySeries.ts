import { DAY_MS, MINUTE_MS } from '#base/durations';
import { tzOffsetMinutes } from '#core/format/timeZone';
import type { JournalBot } from '#records/journal';
import { toMs, type UnixMs } from '#records/units';
import { botResults } from './botResults';
import type { DatedTrade } from './DatedTrade';
import { runningSum } from './runningSum';

/**
 * Converts many times to the user's wall clock. Looking up an offset is slow, so it is looked up once for each day
 * without a clock change.
 */
function createWallClock(): (time: UnixMs) => UnixMs {
  const offsets = new Map<number, number>();
  const offsetOn = (day: number) => {
    const offset = offsets.get(day) ?? tzOffsetMinutes(new Date(day * DAY_MS));
    offsets.set(day, offset);
    return offset;
  };
  return (time) => {
    const day = Math.floor(time / DAY_MS);
    const offset = offsetOn(day);
    return time + (offset === offsetOn(day + 1) ? offset : tzOffsetMinutes(new Date(time))) * MINUTE_MS;
  };
}

/** Running sum of the results of trades and bot closings, in the order of their times. */
export function tradeEquitySeries(entries: readonly DatedTrade[], bots: readonly JournalBot[]): readonly number[] {
  const wallClockAt = createWallClock();
  const results = [
    ...entries.map(({ closed, trade }) => ({ at: closed?.wallClock ?? 0, pnl: trade.pnl })),
    ...botResults(bots).map(([time, pnl]) => ({ at: wallClockAt(toMs(time)), pnl })),
  ].sort((one, other) => one.at - other.at);
  return results.length > 0 ? runningSum(results.map(({ pnl }) => pnl)) : [0, 0];
}
