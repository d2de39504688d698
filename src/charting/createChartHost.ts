import { createListeners } from '#base/createListeners';
import type { ChartSpace } from '#engines/ChartSpace';
import { createSpace } from '#engines/createSpace';
import type { ChartHost, PaneBox, PointerRead } from './ChartHost';
import type { ChartLook } from './ChartLook';
import { createBars } from './createBars';
import { createDrawnBars } from './createDrawnBars';
import { createMarks } from './createMarks';
import { createOverlays } from './createOverlays';
import { createPlots, type DrawnBars } from './createPlots';
import { createPresses } from './createPresses';
import { createPriceLines } from './createPriceLines';
import { createScaleTexts } from './createScaleTexts';
import { createKit, type DrawnLine, type KitPointer } from './kit/createKit';
import type { ScaleContent } from './kit/ScaleContent';
import type { BarRange } from './View';
import { type BarWindow, windowAround } from './windowAround';

/** Number of visible bars until a range is chosen. */
const FIRST_VIEW = 150;
/** Fewer changed bars than this are updated one by one. More take longer than replacing the whole window. */
const FEW_BARS = 10;
const NO_BARS: BarWindow = { start: 0, end: 0 };

const CURSORS = {
  cross: 'crosshair',
  dot: `url("data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='12' height='12'%3E%3Ccircle cx='6' cy='6' r='4' fill='%2313151f' stroke='%23fff' stroke-width='1.5'/%3E%3C/svg%3E") 6 6, default`,
  arrow: 'default',
} as const;

const isSame = (a: BarRange, b: BarRange) => Math.abs(a.from - b.from) < 0.01 && Math.abs(a.to - b.to) < 0.01;
const shift = ({ from, to }: BarRange, by: number): BarRange => ({ from: from + by, to: to + by });
const hasInSight = ({ from, to }: BarRange, bar: number) => Math.floor(from) <= bar && bar <= Math.ceil(to);

/** Draws a chart into `element`, which must have a size of its own. */
export function createChartHost(element: HTMLElement, firstLook: ChartLook): ChartHost {
  let look = firstLook;
  let isClosed = false;
  const bars = createBars();
  const drawnBars = createDrawnBars();
  const moveListeners = createListeners<[BarRange, boolean]>();
  const redrawListeners = createListeners<[ChartSpace]>();
  const paneListeners = createListeners<[readonly PaneBox[]]>();
  const pointerListeners = createListeners<[PointerRead | null]>();

  // ---- updates of `lightweight-charts`

  /**
   * Updates to run when the current code has ended: `lightweight-charts` must not be changed while it draws, and
   * several changes need only one update.
   */
  const waiting = new Set<() => void>();
  function soon(task: () => void): void {
    if (isClosed) return;
    if (waiting.size === 0) queueMicrotask(bringUpToDate);
    waiting.add(task);
  }
  function bringUpToDate(): void {
    for (const task of waiting) {
      waiting.delete(task);
      if (!isClosed) task();
    }
  }

  // ---- the last redraw

  let drawn: DrawnBars | null = null;
  let space: ChartSpace | null = null;
  let panes: readonly PaneBox[] = [];
  let isLog = false;
  let alsoFitted: readonly number[] = [];
  let fitReach = Number.POSITIVE_INFINITY;
  let pointer: KitPointer | null = null;

  // ---- what `lightweight-charts` holds, by bar number

  let held: BarWindow = NO_BARS;
  /** Number of bars at the last update of `lightweight-charts`, and now. */
  let syncedCount = 0;
  let count = 0;
  /** The first bar that has changed since that update. */
  let changedFrom = 0;
  /** Range to show next. Until its next redraw `lightweight-charts` reports the old one. */
  let wanted: BarRange | null = null;
  let isRangeSet = false;
  /** Visible range at the last redraw. */
  let shown: BarRange | null = null;
  let isOwnMove = false;
  /** Whether bars were handed over since the last redraw. */
  let hasNewBars = false;

  const plots = createPlots({
    count: () => count,
    firstHeld: () => held.start,
    drawn: () => drawn,
    heightOf: (pane) => panes.find((box) => box.pane === pane)?.height ?? 0,
    look: () => look,
    priceSpace: () => space,
    onChange: () => soon(drawPlots),
  });
  const scaleTexts = createScaleTexts(() => soon(() => kit.redraw()));
  const prices: ScaleContent = {
    ...plots.prices,
    texts: scaleTexts.all,
    fit(inSight, barPrices) {
      const own = plots.prices.fit(inSight, barPrices);
      const { min, max } = barPrices ?? { min: Number.NEGATIVE_INFINITY, max: Number.POSITIVE_INFINITY };
      const room = (max - min) * fitReach;
      const near = alsoFitted.filter((price) => !(price < min - room || price > max + room));
      if (near.length === 0) return own;
      const values = own ? [own.min, own.max, ...near] : near;
      return { min: Math.min(...values), max: Math.max(...values) };
    },
    // Painted first in every redraw, so `redraw` runs before all other painting.
    paintBelowBars(g) {
      redraw();
      plots.prices.paintBelowBars(g);
    },
  };
  const kit = createKit(element, look, prices, {
    onPointer: readPointer,
    onResize() {
      isOwnMove = true;
      if (wanted) soon(showWanted);
    },
  });
  element.style.isolation = 'isolate';
  // An empty overlay is not painted, so it keeps its size when the chart becomes smaller.
  element.style.overflow = 'clip';
  const overlays = createOverlays(element);
  const presses = createPresses(element, () => space && { ...space, left: kit.leftWidth() });
  presses.setCursor(CURSORS[look.crosshair]);
  const priceLines = createPriceLines({ space: () => space, onChange: () => soon(drawLines) });
  presses.add('line', priceLines.presses);
  const marks = createMarks(() => soon(drawMarks));
  /** Width of a bar for which the marks were handed over: their texts need more room than one bar has. */
  let markedWidth = 0;
  let lastPrice: DrawnLine | null = null;

  function drawPlots(): void {
    plots.arrange(kit);
    // New bars are redrawn anyway, with less work than `kit.redraw`.
    if (!hasNewBars) kit.redraw();
  }
  function drawLines(): void {
    priceLines.draw(kit);
  }
  function drawMarks(): void {
    markedWidth = drawn?.barWidth ?? markedWidth;
    kit.setMarks(marks.on(bars.list.slice(held.start, held.end), markedWidth));
  }
  function drawLastPrice(): void {
    const last = look.line || look.hidesLastPrice ? undefined : bars.list.at(-1);
    if (!last) {
      lastPrice?.remove();
      lastPrice = null;
      return;
    }
    const color = last.close >= last.open ? look.palette.bull : look.palette.bear;
    const line = { price: last.close, color, dash: 'dotted', hasLabel: true } as const;
    lastPrice ??= kit.addLine(line);
    lastPrice.style(line);
  }

  // ---- bars and view

  const range = (): BarRange | null => {
    if (wanted) return wanted;
    const own = held.end > held.start ? kit.range() : null;
    return own && shift(own, held.start);
  };

  function showWanted(): void {
    if (!wanted || kit.width() === 0) return;
    isRangeSet = true;
    isOwnMove = true;
    kit.showRange(shift(wanted, -held.start));
  }

  bars.onChange((change) => {
    const before = count;
    count = bars.list.length;
    if (change.kind === 'replaced') {
      drawnBars.keep(0);
      changedFrom = 0;
      held = NO_BARS;
      syncedCount = 0;
      wanted = null;
    } else if (change.kind === 'older') {
      drawnBars.keep(0);
      held = { start: held.start + change.count, end: held.end + change.count };
      syncedCount += change.count;
      changedFrom += change.count;
      wanted = wanted && shift(wanted, change.count);
      shown = shown && shift(shown, change.count);
    } else {
      if (change.kind === 'newer') drawnBars.keep(change.from);
      changedFrom = Math.min(changedFrom, change.kind === 'newer' ? change.from : Math.min(change.from, change.to));
      if (wanted && hasInSight(wanted, before - 1)) wanted = shift(wanted, count - before);
    }
    soon(drawBars);
  });

  /** Updates the last bars in `lightweight-charts`, or replaces all that it holds. */
  function handOver(target: BarWindow, isFirst: boolean): void {
    const hasSameStart = !isFirst && target.start === held.start && target.end >= held.end;
    const from = Math.min(changedFrom, held.end);
    const isOnlyLast = hasSameStart && from >= held.end - 1 && target.end - from < FEW_BARS;
    held = target;
    syncedCount = count;
    changedFrom = Number.POSITIVE_INFINITY;
    if (isOnlyLast && from >= target.end) return;
    const { list, interval } = bars;
    const drawnAs = drawnBars.of(list);
    const room = target.end === count ? look.room : 0;
    if (isOnlyLast) for (const bar of drawnAs.slice(from, target.end)) kit.putBar(bar, room, interval);
    else kit.setBars(drawnAs.slice(target.start, target.end), room, interval);
    hasNewBars = true;
    drawMarks();
  }

  /** Hands over missing bars. The same ones stay visible, or the newest if the last one was. */
  function drawBars(): void {
    const isFirst = held.end === held.start;
    let next = range() ?? { from: Math.max(0, count - FIRST_VIEW), to: count - 1 };
    if (!wanted && !isFirst && hasInSight(next, syncedCount - 1)) next = shift(next, count - syncedCount);
    if (syncedCount !== count) isOwnMove = true;

    const grown = held.end === syncedCount ? { ...held, end: count } : held;
    const target = windowAround(next, count, isFirst ? null : grown, presses.isMoving());
    handOver(target, isFirst);
    drawLastPrice();

    const own = kit.range();
    if (count === 0 || (!wanted && own && isSame(shift(own, held.start), next))) return;
    wanted = next;
    showWanted();
  }

  /** Refills `lightweight-charts`, which otherwise keeps the day marks of the previous time zone. */
  function refill(): void {
    wanted = range();
    kit.setBars([], 0, bars.interval);
    held = NO_BARS;
    changedFrom = 0;
    soon(drawBars);
  }

  if (firstLook.line) {
    const closes = plots.add({ kind: 'line', pane: 0 }, { color: firstLook.line, width: 2 });
    bars.onChange(() => closes.follow(bars.list.map(({ close }) => close)));
  }

  // ---- redraws

  function redraw(): void {
    const own = held.end > held.start ? kit.range() : null;
    const nextPanes = kit.panes();
    const hasOtherPanes = JSON.stringify(nextPanes) !== JSON.stringify(panes);
    panes = nextPanes;
    drawn = null;
    space = null;
    const height = panes[0]?.height ?? 0;
    const values = own && kit.priceScale.values(height);
    if (own && values) {
      const width = kit.width();
      const barWidth = width / (own.to - own.from + 1);
      const firstX = width - (own.to + held.start + 0.5) * barWidth - 1;
      drawn = { width, barWidth, firstX, bars: bars.list, interval: bars.interval };
      space = createSpace({ ...drawn, height, prices: values, isLog });
    }
    overlays.paint(space, kit.leftWidth());
    if (space) redrawListeners.emit(space);
    soon(drawLines);
    if (drawn && Math.abs(drawn.barWidth - markedWidth) > 0.1) soon(drawMarks);

    const now = own && shift(own, held.start);
    const hasMoved = now && !(shown && isSame(now, shown));
    const isByUser = !isOwnMove;
    shown = now;
    isOwnMove = false;
    hasNewBars = false;
    if (isRangeSet) {
      isRangeSet = false;
      wanted = null;
    }
    // Listeners may hand over bars, which has to wait until `lightweight-charts` has drawn.
    if (!hasMoved && !hasOtherPanes) return;
    queueMicrotask(() => {
      if (isClosed) return;
      if (hasOtherPanes) {
        kit.keepAxisWidth();
        paneListeners.emit(panes);
      }
      if (!hasMoved) return;
      moveListeners.emit(now, isByUser);
      // The chart has moved under a resting pointer, so its bar and price are read again.
      if (pointer && drawn) {
        const bar = Math.round((pointer.x - drawn.firstX) / drawn.barWidth);
        readPointer({ ...pointer, bar: bar - held.start });
      }
      const target = windowAround(now, count, held, presses.isMoving());
      if (target !== held) soon(drawBars);
    });
  }

  function readPointer(at: KitPointer | null): void {
    pointer = at;
    if (!at || !space) {
      pointerListeners.emit(null);
      return;
    }
    const number = at.bar + held.start;
    pointerListeners.emit({
      x: at.x,
      y: at.y,
      time: bars.list[number]?.time ?? space.time(at.x),
      price: at.pane === 0 ? space.price(at.y) : undefined,
      bar: number < count ? drawnBars.of(bars.list)[number] : undefined,
    });
  }

  function drawLook(): void {
    presses.setCursor(CURSORS[look.crosshair]);
    if (kit.style(look)) refill();
    drawLastPrice();
  }

  return {
    bars,
    view: {
      range: () => (isClosed ? null : range()),
      show(next) {
        if (isClosed || !(next.to > next.from)) return;
        wanted = next;
        isRangeSet = false;
        soon(drawBars);
      },
      onMove: moveListeners.add,
    },
    get space() {
      return space;
    },
    plot: plots.add,
    overlay: overlays.add,
    priceLines: priceLines.add,
    scaleTexts: scaleTexts.add,
    marks: marks.add,
    presses: presses.add,
    style(next) {
      const after = { ...look, ...next };
      const hasChanged = JSON.stringify(after) !== JSON.stringify(look);
      look = after;
      if (hasChanged) soon(drawLook);
    },
    priceScale(next) {
      soon(() => {
        isLog = (next.kind ?? (isLog ? 'log' : 'normal')) === 'log';
        kit.stylePrices(next);
      });
    },
    drawBarsAs(next) {
      drawnBars.drawAs(next);
      changedFrom = 0;
      soon(drawBars);
    },
    fitAlso(next, reach = Number.POSITIVE_INFINITY) {
      alsoFitted = next;
      fitReach = reach;
      soon(kit.redraw);
    },
    onPointer: pointerListeners.add,
    onRedraw: redrawListeners.add,
    onPanes(listener) {
      if (panes.length > 0) listener(panes);
      return paneListeners.add(listener);
    },
    picture() {
      bringUpToDate();
      return isClosed ? '' : kit.picture();
    },
    close() {
      if (isClosed) return;
      isClosed = true;
      presses.close();
      overlays.close();
      kit.remove();
    },
  };
}
