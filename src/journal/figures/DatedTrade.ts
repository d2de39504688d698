import type { JournalTrade } from '#records/journal';
import type { DayText, UnixMs } from '#records/units';

/** When a trade was closed, in the user's time zone. */
export interface ClosingTime {
  readonly day: DayText;
  /** 1 to 12. */
  readonly month: number;
  /** 0 to 23. */
  readonly hour: number;
  /** The same time as if it were UTC, to sort by. */
  readonly wallClock: UnixMs;
}

/** Trade of the log with its full date, which the log leaves out. Wraps the trade: copying thousands is slow. */
export interface DatedTrade {
  readonly trade: JournalTrade;
  /** As lists show it: "14:05", "03-01 14:05", or with the year in the log of all time. */
  readonly time: string;
  /** Null when the trade's time can't be read. */
  readonly closed: ClosingTime | null;
}

/** The log also contains open trades, which have no result yet. */
export const isClosed = ({ trade }: DatedTrade): boolean => trade.outcome !== 'open';
