import { DAY } from '#base/durations';
import { at } from '#base/jsonText';
import { readBars } from '#engines/indicators/BarColumns';
import type { TimeframeCode, UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import { barEnd, barStart } from '#service/prices/timeframes';
import type { DcaPlan, SignalFilters } from './Bot';
import { SIGNAL_FILTERS } from './signalFilters';

/** Enough bars for the longest averages to settle. */
const EARLIER_BARS = 400;

/** Signals of consecutive bars, which are calculated together. */
interface Block {
  readonly prices: Prices;
  readonly pair: Pair;
  readonly start: UnixSeconds;
  /** Whether a buy is confirmed, for each bar that had closed, by its opening time. */
  readonly signs: ReadonlyMap<UnixSeconds, boolean>;
}

const known = new WeakMap<SignalFilters, Block>();

function makeBlock(prices: Prices, pair: Pair, plan: DcaPlan, filters: SignalFilters, last: UnixSeconds): Block {
  const { timeframe: tf, ids, params, needsAll } = filters;
  const start = blockStart(tf, last);
  const end = Math.min(barEnd(blockOf(tf), start), barStart(tf, prices.now()));
  const count = Math.max(Math.ceil((end - start) / (barEnd(tf, last) - last)), 1);
  const bars = prices.candles(pair, tf, EARLIER_BARS + count, end - 1);
  const own = bars.findIndex(({ time }) => time >= start);
  const shared = { columns: readBars(bars), earlier: bars.slice(0, own), schedule: plan.schedule };
  const signs = ids.map((id) =>
    SIGNAL_FILTERS[id]?.({
      ...shared,
      number(name, usual) {
        const value = Number(at(params, id, name) ?? usual);
        return Number.isFinite(value) ? value : usual;
      },
      choice: (name, usual) => String(at(params, id, name) ?? usual),
    }),
  );
  const speaks = (bar: number) => (needsAll ? signs.every((sign) => sign?.(bar)) : signs.some((sign) => sign?.(bar)));
  return { prices, pair, start, signs: new Map(bars.slice(own).map(({ time }, i) => [time, speaks(own + i)])) };
}

/** Length of a block: a day for bars of up to an hour, a month for longer ones. */
const blockOf = (tf: TimeframeCode): TimeframeCode => (barEnd(tf, 0) <= DAY / 24 ? 'D' : 'M');

const blockStart = (tf: TimeframeCode, time: UnixSeconds): UnixSeconds => barStart(blockOf(tf), time);

/** Whether the signals confirmed a buy at the last close up to `time`. */
export function signalsAt(prices: Prices, pair: Pair, plan: DcaPlan, time: UnixSeconds): boolean {
  const { filters } = plan;
  if (!filters) return true;
  const last = barStart(filters.timeframe, barStart(filters.timeframe, time) - 1);
  const block = known.get(filters);
  const isKnown = block?.prices === prices && block.pair === pair && block.signs.has(last);
  if (isKnown) return block.signs.get(last) ?? false;
  const made = makeBlock(prices, pair, plan, filters, last);
  known.set(filters, made);
  return made.signs.get(last) ?? false;
}
