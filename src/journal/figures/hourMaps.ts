import type { JournalBotsReport } from '#records/journal';
import type { DayText } from '#records/units';
import { botResults } from './botResults';
import { closingTime } from './botUnits';
import { sumByKey, type Told } from './byKey';
import { type DatedTrade, isClosed } from './DatedTrade';

/** Results by hour of the day. Keys have no leading zero: "9". */
export type HourMap = Told<number>;

export const pnlByHourFromEntries = (entries: readonly DatedTrade[]): HourMap =>
  sumByKey(
    entries.filter(isClosed),
    ({ closed }) => closed?.hour,
    ({ trade }) => trade.pnl,
  );

/** Results of bot closings by hour, for the report's whole period or for one day. */
export function botPnlByHour(report: JournalBotsReport | undefined, day?: DayText): HourMap {
  if (!report) return {};
  if (day === undefined && report.units_by_hour) return report.units_by_hour;
  return sumByKey(
    botResults(report.bots).filter(([time]) => day === undefined || closingTime(time).day === day),
    ([time]) => closingTime(time).hour,
    ([, pnl]) => pnl,
  );
}

export const mergeHourMaps = (...maps: readonly HourMap[]): HourMap =>
  sumByKey(
    maps.flatMap((map) => Object.entries(map)),
    ([hour]) => hour,
    ([, pnl]) => pnl,
  );
