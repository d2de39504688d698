import type { Stop } from '#base/Stop';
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

/** So many bars are in sight before anybody has chosen. */
const FIRST_VIEW = 150;
/** As many one by one take the kit no longer than its whole window. */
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

/** A list of listeners. */
function createHearers<Heard extends readonly unknown[]>() {
  const all = new Set<(...heard: Heard) => void>();
  return {
    tell(...heard: Heard): void {
      for (const hear of all) hear(...heard);
    },
    add(hear: (...heard: Heard) => void): Stop {
      all.add(hear);
      return () => all.delete(hear);
    },
  };
}

/** Draws a chart into an element, which needs a size of its own. */
export function createChartHost(element: HTMLElement, firstLook: ChartLook): ChartHost {
  let look = firstLook;
  let isClosed = false;
  const bars = createBars();
  const drawnBars = createDrawnBars();
  const movers = createHearers<[BarRange, boolean]>();
  const redrawers = createHearers<[ChartSpace]>();
  const paneHearers = createHearers<[readonly PaneBox[]]>();
  const pointerHearers = createHearers<[PointerRead | null]>();

  // ---- what waits to be handed to the kit

  /**
   * The kit is told of changes when all of one go have been made, and never while it draws: whatever is asked of the
   * host only notes what is to be brought up to date.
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

  // ---- what the kit holds, by the numbers of the bars

  let held: BarWindow = NO_BARS;
  /** So many bars there were when the kit was last told, and at the last change. */
  let toldCount = 0;
  let count = 0;
  /** The first bar that it does not know as it is. */
  let changedFrom = 0;
  /** What it is to show and has not taken over yet: it does so in its next redraw, and tells the old range until then. */
  let wanted: BarRange | null = null;
  let isAsked = false;
  /** What the last redraw showed. */
  let shown: BarRange | null = null;
  let isOwnMove = false;
  /** They were handed over since the last redraw. */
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
    // The first thing that is painted in every redraw.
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
  const overlays = createOverlays(element);
  const presses = createPresses(element, () => space && { ...space, left: kit.leftWidth() });
  presses.setCursor(CURSORS[look.crosshair]);
  const priceLines = createPriceLines({ space: () => space, onChange: () => soon(drawLines) });
  presses.add('line', priceLines.presses);
  const marks = createMarks(() => soon(drawMarks));
  let lastPrice: DrawnLine | null = null;

  function drawPlots(): void {
    plots.arrange(kit);
    // Bars that were just handed over are drawn anyway, with less work than a redraw of everything.
    if (!hasNewBars) kit.redraw();
  }
  function drawLines(): void {
    priceLines.draw(kit);
  }
  function drawMarks(): void {
    kit.setMarks(marks.on(bars.list.slice(held.start, held.end)));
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
    isAsked = true;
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
      toldCount = 0;
      wanted = null;
    } else if (change.kind === 'older') {
      drawnBars.keep(0);
      held = { start: held.start + change.count, end: held.end + change.count };
      toldCount += change.count;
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

  /** Gives the kit other bars to hold, or tells it what has changed of those that it holds. */
  function handOver(target: BarWindow, isFirst: boolean): void {
    const hasSameStart = !isFirst && target.start === held.start && target.end >= held.end;
    const from = Math.min(changedFrom, held.end);
    const isOnlyLast = hasSameStart && from >= held.end - 1 && target.end - from < FEW_BARS;
    held = target;
    toldCount = count;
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

  /** Hands over what the kit lacks, and keeps the same bars in sight: or the last one, for who was watching it. */
  function drawBars(): void {
    const isFirst = held.end === held.start;
    let next = range() ?? { from: Math.max(0, count - FIRST_VIEW), to: count - 1 };
    if (!wanted && !isFirst && hasInSight(next, toldCount - 1)) next = shift(next, count - toldCount);
    if (toldCount !== count) isOwnMove = true;

    const grown = held.end === toldCount ? { ...held, end: count } : held;
    const target = windowAround(next, count, isFirst ? null : grown, presses.isMoving());
    handOver(target, isFirst);
    drawLastPrice();

    const own = kit.range();
    if (count === 0 || (!wanted && own && isSame(shift(own, held.start), next))) return;
    wanted = next;
    showWanted();
  }

  /** The kit has lost its bars, or is to draw all of them otherwise. */
  function drawAnew(): void {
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
    if (space) redrawers.tell(space);

    const now = own && shift(own, held.start);
    const hasMoved = now && !(shown && isSame(now, shown));
    const isByUser = !isOwnMove;
    shown = now;
    isOwnMove = false;
    hasNewBars = false;
    if (isAsked) {
      isAsked = false;
      wanted = null;
    }
    // Whoever hears of it may hand over something new, which has to wait until the kit has drawn.
    if (!hasMoved && !hasOtherPanes) return;
    queueMicrotask(() => {
      if (isClosed) return;
      if (hasOtherPanes) {
        kit.keepAxisWidth();
        paneHearers.tell(panes);
      }
      if (!hasMoved) return;
      movers.tell(now, isByUser);
      // Other bars have come under a pointer that rests, also those of another price.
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
      pointerHearers.tell(null);
      return;
    }
    const number = at.bar + held.start;
    pointerHearers.tell({
      x: at.x,
      y: at.y,
      time: bars.list[number]?.time ?? space.time(at.x),
      price: at.pane === 0 ? space.price(at.y) : undefined,
      bar: number < count ? drawnBars.of(bars.list)[number] : undefined,
    });
  }

  function drawLook(): void {
    presses.setCursor(CURSORS[look.crosshair]);
    if (kit.style(look)) drawAnew();
    drawLastPrice();
  }

  return {
    bars,
    view: {
      range: () => (isClosed ? null : range()),
      show(next) {
        if (isClosed || !(next.to > next.from)) return;
        wanted = next;
        isAsked = false;
        soon(drawBars);
      },
      onMove: movers.add,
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
    onPointer: pointerHearers.add,
    onRedraw: redrawers.add,
    onPanes(hear) {
      if (panes.length > 0) hear(panes);
      return paneHearers.add(hear);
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
