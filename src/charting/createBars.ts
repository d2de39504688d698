import { createListeners } from '#base/createListeners';
import type { Candle } from '#records/market';
import type { BarSource, Bars, BarsChange, BarsOrigin } from './Bars';

interface Shown {
  readonly origin: BarsOrigin;
  readonly whole: readonly Candle[];
  readonly count: number;
}

const isSame = (a: Candle | undefined, b: Candle | undefined) =>
  a === b ||
  (a?.time === b?.time &&
    a?.close === b?.close &&
    a?.high === b?.high &&
    a?.low === b?.low &&
    a?.open === b?.open &&
    a?.volume === b?.volume);

/** Changes from `before` to `after`, in the order in which listeners need them. */
export function changesBetween(before: readonly Candle[], after: readonly Candle[]): readonly BarsChange[] {
  const first = before[0];
  const older = first ? after.findIndex(({ time }) => time === first.time) : -1;
  if (older < 0 || !isSame(after[older], first)) {
    return before.length === 0 && after.length === 0 ? [] : [{ kind: 'replaced' }];
  }
  const changes: BarsChange[] = older > 0 ? [{ kind: 'older', count: older }] : [];
  let from = older;
  while (from < after.length && isSame(after[from], before[from - older])) from++;
  const added = after.length - older - before.length;
  if (added < 0) return [{ kind: 'replaced' }];
  if (from < after.length) changes.push({ kind: 'newer', from, added });
  return changes;
}

/** Seconds from one bar to the next: the smallest of the last ten steps, since bars may be missing. */
function intervalOf(bars: readonly Candle[]): number {
  let interval = Number.POSITIVE_INFINITY;
  for (let number = Math.max(1, bars.length - 10); number < bars.length; number++) {
    const step = (bars[number]?.time ?? 0) - (bars[number - 1]?.time ?? 0);
    if (step > 0) interval = Math.min(interval, step);
  }
  return interval;
}

interface Source {
  readonly interval: number;
  shown: Shown | null;
}

/** Bars of a chart from several sources: live prices, and a replay that hides them while it has the chart. */
export function createBars(): Bars {
  const listeners = createListeners<[BarsChange]>();
  const nothing: Shown = { origin: 'live', whole: [], count: 0 };
  const sources: Source[] = [];
  /** The source that has the chart: the last one that has shown anything. */
  const holder = () => sources.findLast(({ shown }) => shown);

  let shown = nothing;
  let list: readonly Candle[] = [];

  /** Listeners read `shown` and `list`, so these change first. */
  function turnTo(next: Shown, visible: readonly Candle[], changes: readonly BarsChange[]): void {
    shown = next;
    list = visible;
    for (const change of changes) listeners.emit(change);
  }

  function update(source: Source, next: Shown, changesTo: (visible: readonly Candle[]) => readonly BarsChange[]): void {
    const hadChart = holder() === source;
    source.shown = next;
    if (holder() !== source) return;
    const visible = next.count === next.whole.length ? next.whole : next.whole.slice(0, next.count);
    turnTo(next, visible, hadChart ? changesTo(visible) : [{ kind: 'replaced' }]);
  }

  return {
    get origin() {
      return shown.origin;
    },
    get list() {
      return list;
    },
    get whole() {
      return shown.whole;
    },
    get interval() {
      const interval = intervalOf(shown.whole);
      return Number.isFinite(interval) ? interval : (holder()?.interval ?? 60);
    },
    onChange: listeners.add,
    open(origin, interval = 60): BarSource {
      const source: Source = { interval, shown: null };
      // Live bars of another pair must not end a replay, so live sources stand first.
      if (origin === 'live') sources.unshift(source);
      else sources.push(source);
      return {
        show(whole, wanted = whole.length) {
          const before = source.shown;
          const count = Math.min(wanted, whole.length);
          update(source, { origin, whole, count }, (visible) => {
            if (before?.whole !== whole) return changesBetween(list, visible);
            return before.count === count ? [] : [{ kind: 'cursor', from: before.count, to: count }];
          });
        },
        put(bar) {
          const { whole, count } = source.shown ?? nothing;
          const last = whole.at(-1);
          if (last && bar.time < last.time) return;
          const added = bar.time === last?.time ? 0 : 1;
          const from = whole.length - 1 + added;
          const next = whole.slice(0, from);
          next.push(bar);
          // A replay hides the bars after its cursor, so a new one changes nothing on the chart.
          const isSeen = count === whole.length;
          update(source, { origin, whole: next, count: isSeen ? next.length : count }, () =>
            isSeen ? [{ kind: 'newer', from, added }] : [],
          );
        },
        close() {
          const hadChart = holder() === source;
          const place = sources.indexOf(source);
          if (place >= 0) sources.splice(place, 1);
          if (!hadChart) return;
          const next = holder()?.shown ?? nothing;
          turnTo(next, next.whole.slice(0, next.count), [{ kind: 'replaced' }]);
        },
      };
    },
  };
}
