/*
 * Joins the bars, the layers and the kit around `lightweight-charts` into one chart. Changes from
 * outside mostly queue a task with `soon`, and the tasks then hand bars, plots, lines and marks to
 * the kit. When the kit paints, `redraw` runs first: it works out `drawn` and `space` from the
 * visible range and the price scale, paints the overlays, and reports moves and panes in a later
 * microtask. Ranges of the kit count from the first held bar, all others from the start of the
 * whole list; `heldBars` converts between them.
 */
import { createListeners } from '#base/createListeners';
import type { ChartSpace } from '#engines/ChartSpace';
import { createSpace } from '#engines/createSpace';
import type { ChartHost, PaneBox, PointerRead } from './ChartHost';
import type { ChartLook } from './ChartLook';
import { createBars } from './createBars';
import { createDrawnBars } from './createDrawnBars';
import { createHeldBars } from './createHeldBars';
import { createMarks } from './createMarks';
import { createOverlays } from './createOverlays';
import { createPlots, type DrawnBars } from './createPlots';
import { createPresses } from './createPresses';
import { createPriceLines } from './createPriceLines';
import { createScaleTexts } from './createScaleTexts';
import { createKit, type DrawnLine, type KitPointer } from './kit/createKit';
import type { ScaleContent } from './kit/ScaleContent';
import type { BarRange } from './View';

/**
 * In `dot`, `6 6` puts the hot spot in the middle of the 12 by 12 image, and `default` is the
 * fallback if the image can't be used.
 */
const CURSORS = {
  cross: 'crosshair',
  dot: `url("data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='12' height='12'%3E%3Ccircle cx='6' cy='6' r='4' fill='%2313151f' stroke='%23fff' stroke-width='1.5'/%3E%3C/svg%3E") 6 6, default`,
  arrow: 'default',
} as const;

/**
 * Differences below a hundredth of a bar don't count as a move: 10 and 10.005 are the same, 10 and
 * 10.02 are not.
 */
const isSame = (a: BarRange, b: BarRange) => Math.abs(a.from - b.from) < 0.01 && Math.abs(a.to - b.to) < 0.01;
const shift = ({ from, to }: BarRange, by: number): BarRange => ({ from: from + by, to: to + by });

/** Draws a chart into `element`, which must have a size of its own. */
export function createChartHost(element: HTMLElement, firstLook: ChartLook): ChartHost {
  let look = firstLook;
  let isClosed = false;
  const bars = createBars();
  const drawnBars = createDrawnBars();
  const moveListeners = createListeners<[BarRange, boolean]>();
  const resetListeners = createListeners();
  const redrawListeners = createListeners<[ChartSpace]>();
  const paneListeners = createListeners<[readonly PaneBox[]]>();
  const pointerListeners = createListeners<[PointerRead | null]>();

  // ---- updates of `lightweight-charts`

  /**
   * Updates to run when the current code has ended: `lightweight-charts` must not be changed while it draws, and
   * several changes need only one update.
   */
  const waiting = new Set<() => void>();
  // The set merges calls with the same function, so `drawBars` queued three times runs once.
  // Functions made anew for each call, as in `priceScale`, all run, in their order.
  function soon(task: () => void): void {
    if (isClosed) return;
    if (waiting.size === 0) queueMicrotask(bringUpToDate);
    waiting.add(task);
  }
  // A task is taken out before it runs, so it can be queued again. Tasks added meanwhile still run
  // in this loop, since iterating a set also reaches new entries.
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

  const heldBars = createHeldBars();
  // True from `kit.showRange` until the next redraw, which then drops the wanted range because the
  // kit reports it itself.
  let isRangeSet = false;
  /** Visible range at the last redraw. */
  let shown: BarRange | null = null;
  // Set before the code itself moves the range. The next redraw reports that move as not by the
  // user and clears the flag.
  let isOwnMove = false;
  /** Whether bars were handed over since the last redraw. */
  let hasNewBars = false;

  const plots = createPlots({
    count: () => bars.list.length,
    firstHeld: () => heldBars.window.start,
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
      // With bars from 100 to 120 and a reach of 0.5, the room is 10, so prices from 90 to 130 are
      // fitted too.
      const room = (max - min) * fitReach;
      // Negated so that NaN keeps a price: bars of one single price with an endless reach give `0
      // * Infinity`.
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
      // `showWanted` gives up while the chart has no width, so a range still wanted is tried again
      // here.
      if (heldBars.wanted) soon(showWanted);
    },
    onReset: resetListeners.emit,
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
    // Without a drawn chart the last known width stays in use.
    markedWidth = drawn?.barWidth ?? markedWidth;
    const { start, end } = heldBars.window;
    kit.setMarks(marks.on(bars.list.slice(start, end), markedWidth));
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

  function showWanted(): void {
    const range = heldBars.wantedThere;
    if (!range || kit.width() === 0) return;
    isRangeSet = true;
    isOwnMove = true;
    kit.showRange(range);
  }

  bars.onChange((change) => {
    heldBars.follow(change, bars.list.length);
    // Older bars only renumber the range, so it is shifted along, or the redraw would take this
    // for a move: after 3 older bars, 10 to 20 is 13 to 23.
    if (change.kind === 'older') shown = shown && shift(shown, change.count);
    // Each drawn bar may depend on the one before it, so bars added in front invalidate all of
    // them. A cursor step changes no bar.
    if (change.kind === 'newer') drawnBars.keep(change.from);
    else if (change.kind !== 'cursor') drawnBars.keep(0);
    soon(drawBars);
  });

  /** Hands over missing bars. The same ones stay visible, or the newest if the last one was. */
  function drawBars(): void {
    const { list, interval } = bars;
    if (heldBars.isBehind()) isOwnMove = true;
    // Must come before `update`, which marks the new number of bars as synced; `next` needs the
    // old number to see whether the last bar was visible.
    const next = heldBars.next(kit.range());
    const missing = heldBars.update(next, presses.isMoving());
    if (missing) {
      const room = missing.end === list.length ? look.room : 0;
      // Computed for the whole list and then cut, since a drawn bar builds on its predecessor,
      // which may lie before the window.
      const drawnAs = drawnBars.of(list).slice(missing.start, missing.end);
      if (missing.isAll) kit.setBars(drawnAs, room, interval);
      else for (const bar of drawnAs) kit.putBar(bar, room, interval);
      hasNewBars = true;
      drawMarks();
    }
    drawLastPrice();

    const own = heldBars.numbered(kit.range());
    if (list.length === 0 || (!heldBars.wanted && own && isSame(own, next))) return;
    heldBars.want(next);
    showWanted();
  }

  /** Refills `lightweight-charts`, which otherwise keeps the day marks of the previous time zone. */
  function refill(): void {
    // Must be read before the bars are emptied, because the kit's range can't be converted while
    // nothing is held.
    heldBars.want(heldBars.range(kit.range()));
    kit.setBars([], 0, bars.interval);
    heldBars.empty();
    soon(drawBars);
  }

  if (firstLook.line) {
    const closes = plots.add({ kind: 'line', pane: 0 }, { color: firstLook.line, width: 2 });
    bars.onChange(() => closes.follow(bars.list.map(({ close }) => close)));
  }

  // ---- redraws

  function redraw(): void {
    const now = heldBars.numbered(kit.range());
    const nextPanes = kit.panes();
    // Compared by content, so an equal list in a new array doesn't count as a change.
    const hasOtherPanes = JSON.stringify(nextPanes) !== JSON.stringify(panes);
    panes = nextPanes;
    drawn = null;
    space = null;
    const height = panes[0]?.height ?? 0;
    const values = now && kit.priceScale.values(height);
    if (now && values) {
      const width = kit.width();
      const barWidth = width / (now.to - now.from + 1);
      // `firstX` is the centre of bar 0, often far left of the chart. With a width of 750 and bars
      // 1850 to 1999 in sight, a bar is 5 wide and `firstX` is -9248.5, which puts bar 1999 at
      // 746.5.
      const firstX = width - (now.to + 0.5) * barWidth - 1;
      drawn = { width, barWidth, firstX, bars: bars.list, interval: bars.interval };
      space = createSpace({ ...drawn, height, prices: values, isLog });
    }
    overlays.paint(space, kit.leftWidth());
    if (space) redrawListeners.emit(space);
    soon(drawLines);
    // `drawMarks` stores the new width, so the marks aren't queued again until it changes by more
    // than 0.1.
    if (drawn && Math.abs(drawn.barWidth - markedWidth) > 0.1) soon(drawMarks);

    const hasMoved = now && !(shown && isSame(now, shown));
    // Read now, since the flag is cleared before the microtask below runs.
    const isByUser = !isOwnMove;
    shown = now;
    isOwnMove = false;
    hasNewBars = false;
    if (isRangeSet) {
      isRangeSet = false;
      heldBars.want(null);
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
        // `readPointer` adds the start of the window again, so it is subtracted here.
        readPointer({ ...pointer, bar: bar - heldBars.window.start });
      }
      if (heldBars.needsOthers(now, presses.isMoving())) soon(drawBars);
    });
  }

  function readPointer(at: KitPointer | null): void {
    pointer = at;
    if (!at || !space) {
      pointerListeners.emit(null);
      return;
    }
    const number = at.bar + heldBars.window.start;
    pointerListeners.emit({
      x: at.x,
      y: at.y,
      time: bars.list[number]?.time ?? space.time(at.x),
      price: at.pane === 0 ? space.price(at.y) : undefined,
      bar: number < bars.list.length ? drawnBars.of(bars.list)[number] : undefined,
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
      range: () => (isClosed ? null : heldBars.range(kit.range())),
      show(next) {
        // Also turns away ranges with NaN, for which the comparison is false.
        if (isClosed || !(next.to > next.from)) return;
        heldBars.want(next);
        // A redraw still due for an earlier range must not drop this newer one.
        isRangeSet = false;
        soon(drawBars);
      },
      onMove: moveListeners.add,
      onReset: resetListeners.add,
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
        // Without a `kind` the scale keeps its present one.
        isLog = (next.kind ?? (isLog ? 'log' : 'normal')) === 'log';
        kit.stylePrices(next);
      });
    },
    drawBarsAs(next) {
      drawnBars.drawAs(next);
      // The bars themselves are unchanged, so without this `update` would find nothing to hand
      // over.
      heldBars.changeAll();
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
      // Runs waiting updates at once, so that the picture includes them; the microtask already
      // queued then finds nothing to do.
      bringUpToDate();
      return isClosed ? '' : kit.picture();
    },
    close() {
      if (isClosed) return;
      // Set first, so tasks and microtasks still waiting do nothing to the removed kit.
      isClosed = true;
      presses.close();
      overlays.close();
      kit.remove();
    },
  };
}
