/*
 * Tests the chart host on its own workbench page, mostly by calling `window.chartHost` from inside
 * the browser. Real mouse, key and touch input comes from `mouseOn` and `fingersOn`, while pages
 * report back through arrays on `window`, since callbacks cannot cross from the page into the
 * test. Drawing happens in later frames, so a change has to be followed by `drawn` in the page, or
 * by `settle` in the test, before its result is read. `openChart` has to run first, because it
 * defines `drawn`.
 */
import type { Page } from '@playwright/test';
import type { ChartHost } from '#charting/ChartHost';
import { expect, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

declare global {
  interface Window {
    chartHost: ChartHost;
    /** Distance of the overlay from its bar in every frame, in pixels. */
    gaps: number[];
    /**
     * Prices with which the price line's `drop` was called, in order, including the refused one.
     */
    dropped: number[];
    /** Waits until the chart has drawn all changes. */
    drawn: () => Promise<void>;
    /**
     * How each press ended, as its layer was told.
     */
    ends: string[];
  }
}

const STAGE = '.chart-host-stage';

async function openChart(page: Page): Promise<void> {
  await page.goto('/workbench/charthost');
  // The host may exist before it has a layout. Until `space` is there, prices and bars have no
  // place on the screen.
  await page.waitForFunction(() => window.chartHost?.space);
  await page.evaluate(() => {
    window.drawn = async () => {
      await new Promise((done) => setTimeout(done, 100));
      // A slow machine may draw no frame in that time.
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
    };
  });
}

const settle = (page: Page) => page.evaluate(() => window.drawn());

/**
 * In pixels from the top left corner of the chart, not of the page.
 */
type Spot = readonly [x: number, y: number];

async function mouseOn(page: Page) {
  // Measured once, so the places are wrong after a resize that moves the chart. A test has to size
  // its window before this call.
  const box = await page.locator(STAGE).boundingBox();
  if (!box) throw new Error('no chart');
  const move = ([x, y]: Spot, steps = 1) => page.mouse.move(box.x + x, box.y + y, { steps });
  return {
    box,
    move,
    async drag(from: Spot, to: Spot): Promise<void> {
      await move(from);
      await page.mouse.down();
      await move(to, 12);
      await page.mouse.up();
    },
  };
}

/** Puts fingers on the chart, each at its place. Without places it lifts them all. */
async function fingersOn(page: Page) {
  const box = await page.locator(STAGE).boundingBox();
  if (!box) throw new Error('no chart');
  // Touches with several fingers are sent through the Chrome DevTools Protocol, so these tests
  // need a Chromium browser.
  const session = await page.context().newCDPSession(page);
  // A finger is known by its position in the list. Each call has to name all fingers that are
  // down, in the same order, or one finger would seem to jump to another's place.
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', ...spots: Spot[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: spots.map(([x, y], id) => ({ id, x: box.x + x, y: box.y + y })),
    });
}

/** Shows a green bar among grey ones, covers it on an overlay, and compares the two in every frame. */
function watchOverlay(): void {
  // Playwright sends the source of this function to the page, so it can use nothing from outside
  // itself, not even `STAGE`.
  const host = window.chartHost;
  const { palette } = { palette: { bg: '#000000', grid: '#000000', text: '#000000', border: '#000000' } };
  const colours = {
    bull: '#00ff00',
    bear: '#888888',
    userLine: '',
    userLinePreview: '',
    userLineSelected: '',
    liq: '',
  };
  host.style({ palette: { ...palette, ...colours }, hasGrid: false, crosshair: 'arrow' });
  // Turns each bar into a falling one, and thus a grey one. A bar from 100 to 103 becomes one from
  // 104 to 100. The extra 1 gives even a bar without any movement a body.
  const bars = host.bars.list.map(({ open, close, ...bar }) => ({
    ...bar,
    open: Math.max(open, close) + 1,
    close: Math.min(open, close),
  }));
  const number = bars.length - 60;
  const marked = bars[number];
  if (!marked) return;
  const { open, close } = marked;
  // Swapping open and close makes this the only rising bar. High and low end with its body, so no
  // wick adds green pixels above or below the part that the overlay covers.
  bars[number] = { ...marked, open: close, close: open, high: open, low: close };
  host.bars.open('replay').show(bars);
  // The marked bar is 60 from the end, close to the middle of these 125, so it can move some way
  // to either side and stay in view.
  host.view.show({ from: bars.length - 120, to: bars.length + 5 });
  host.overlay('zone').show((g, space) => {
    g.fillStyle = '#ff00ff';
    const width = space.barWidth * 0.7;
    g.fillRect(space.x(marked.time) - width / 2, space.y(open), width, space.y(close) - space.y(open));
  });

  // Finds the box around all pixels of a colour. The data has four bytes a pixel: on a canvas 700
  // wide, byte 2804 begins pixel 701, which is x 1 and y 1.
  const boxOf = (canvas: HTMLCanvasElement, isSought: (red: number, green: number, blue: number) => boolean) => {
    const { data, width } = canvas.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height) ?? {
      data: [],
      width: 0,
    };
    let [left, right, top, bottom] = [Number.POSITIVE_INFINITY, -1, Number.POSITIVE_INFINITY, -1];
    for (let at = 0; at < data.length; at += 4) {
      // Pixels that are less than half opaque belong to soft edges and would make the box too
      // large.
      const isSeen = (data[at + 3] ?? 0) > 127;
      if (!isSeen || !isSought(data[at] ?? 0, data[at + 1] ?? 0, data[at + 2] ?? 0)) continue;
      const x = (at / 4) % width;
      const y = Math.floor(at / 4 / width);
      left = Math.min(left, x);
      right = Math.max(right, x);
      top = Math.min(top, y);
      bottom = Math.max(bottom, y);
    }
    // `right` is still -1 if no pixel matched. Only the middle is given across, because the
    // overlay is narrower than its bar.
    return right < 0 ? null : { middle: (left + right) / 2, top, bottom };
  };
  const [own] = document.querySelectorAll<HTMLCanvasElement>('.chart-host-stage table canvas');
  const overlay = document.querySelector<HTMLCanvasElement>('.chart-host-stage .z-zone');
  window.gaps = [];
  // A message posted during a frame's callbacks arrives after all of them have run. Reading the
  // pixels in the callback itself could catch the chart before it has drawn and the overlay after,
  // or the other way round.
  const afterFrame = new MessageChannel();
  afterFrame.port1.onmessage = () => {
    const bar = own && boxOf(own, (red, green, blue) => red < 40 && green > 200 && blue < 40);
    const cover = overlay && boxOf(overlay, (red, green, blue) => red > 200 && green < 40 && blue > 200);
    // If just one of the two is visible, the distance counts as 1000, far beyond the limit. If
    // neither is, the frame says nothing and is left out.
    if (bar && cover) {
      window.gaps.push(
        Math.max(
          Math.abs(bar.middle - cover.middle),
          Math.abs(bar.top - cover.top),
          Math.abs(bar.bottom - cover.bottom),
        ),
      );
    } else if (bar || cover) window.gaps.push(1000);
  };
  const watch = () => {
    afterFrame.port2.postMessage(0);
    requestAnimationFrame(watch);
  };
  requestAnimationFrame(watch);
}

test('an overlay stays on its bars in every frame', async ({ page }) => {
  // A small window, because every pixel is read in every frame.
  await page.setViewportSize({ width: 700, height: 600 });
  await openChart(page);
  await page.evaluate(watchOverlay);
  await settle(page);
  const { box, drag } = await mouseOn(page);
  // The steps run in this order on the same chart, so each begins with the view and scale that the
  // last one left. Resizing has to stay last, since the places of the mouse are measured before
  // it.
  const steps: Record<string, () => Promise<unknown>> = {
    scroll: () => drag([300, 100], [500, 100]),
    zoom: async () => {
      for (const by of [200, 200, -300, -100]) await page.mouse.wheel(0, by);
    },
    'price axis': () => drag([box.width - 20, 100], [box.width - 20, 130]),
    'free drag': () => drag([400, 60], [350, 120]),
    logarithmic: () => page.evaluate(() => window.chartHost.priceScale({ kind: 'log', isAuto: true })),
    'logarithmic scroll': () => drag([400, 100], [300, 100]),
    percent: () => page.evaluate(() => window.chartHost.priceScale({ kind: 'percent' })),
    inverted: () => page.evaluate(() => window.chartHost.priceScale({ kind: 'normal', isInverted: true })),
    'a live high': () =>
      page.evaluate(async () => {
        const host = window.chartHost;
        const source = host.bars.open('replay');
        const { list } = host.bars;
        source.show(list);
        const last = list.at(-1);
        for (let step = 0; last && step < 10; step++) {
          // The high grows by one percent a frame up to nine, so the price scale has to make room
          // again and again.
          source.put({ ...last, high: last.high * (1 + step / 100) });
          await new Promise(requestAnimationFrame);
        }
      }),
    'a new pane': () =>
      page.evaluate(() => {
        const host = window.chartHost;
        const closes = host.bars.list.map(({ close }) => close);
        // Another pane takes height from the prices, which moves every bar without any scrolling.
        host.plot({ kind: 'line', pane: 4 }, { color: '#0000ff' }).follow(closes);
      }),
    resize: () => page.setViewportSize({ width: 600, height: 700 }),
  };
  for (const [name, step] of Object.entries(steps)) {
    // Empties the array in place, as the watching goes on and keeps adding to it.
    await page.evaluate(() => window.gaps.splice(0));
    await step();
    await settle(page);
    const gaps = await page.evaluate(() => window.gaps);
    // Without any frame the next check would pass, because the maximum of nothing is minus
    // infinity.
    expect.soft(gaps.length, name).toBeGreaterThan(0);
    expect.soft(Math.max(...gaps), name).toBeLessThanOrEqual(1);
  }
});

test('a bar stays under the pointer through years of history, while prices go on', async ({ page }) => {
  await openChart(page);
  const { move } = await mouseOn(page);
  await page.evaluate(() => {
    const host = window.chartHost;
    const source = host.bars.open('replay');
    source.show(host.bars.list);
    host.view.show({ from: 9_300, to: 10_011 });
    // Keeps changing the last bar during the drags, to show that updates do not pull the view out
    // of the hand.
    setInterval(() => {
      const last = host.bars.list.at(-1);
      if (last) source.put({ ...last, close: last.close + 1 });
    }, 100);
  });
  await settle(page);
  const barAt = (x: number) => page.evaluate((at) => window.chartHost.space?.bar(at), x);
  // Each row has the place of the press, the place where the chart surely follows, and the end.
  // The drags cover 870 and 1070 pixels to the right and 1070 back, so the view ends further in
  // the past than it began.
  for (const [from, begun, to] of [
    [300, 330, 1200],
    [100, 130, 1200],
    [1200, 1170, 100],
  ] as const) {
    await move([from, 100]);
    await page.mouse.down();
    // `lightweight-charts` follows the pointer only after a few pixels.
    await move([begun, 100], 10);
    await settle(page);
    // Measured after the first few pixels, because the bar under the press itself is lost while
    // the chart does not follow yet.
    const before = (await barAt(begun)) ?? 0;
    await move([to, 100], 10);
    await settle(page);
    expect(Math.abs(((await barAt(to)) ?? 0) - before)).toBeLessThanOrEqual(1);
    await page.mouse.up();
  }
  expect(await page.evaluate(() => window.chartHost.view.range()?.from)).toBeLessThan(9_000);
});

test('a new bar moves the view only if the last one was visible', async ({ page }) => {
  await openChart(page);
  const ranges = await page.evaluate(async () => {
    const host = window.chartHost;
    const moves: boolean[] = [];
    // Collects whether each move came from the user. The last value expected below is false, since
    // all moves here come from the code.
    host.view.onMove((_, byUser) => moves.push(byUser));
    const source = host.bars.open('replay');
    // Taken before anything else is shown, as it serves as the supply of later bars.
    const { list } = host.bars;
    const found: unknown[] = [];
    source.show(list.slice(0, 9_000));
    // The last bar has number 8,999. It is visible from 8,900 to 9,010, so that view moves on by
    // the three new bars to 8,903. From 5,000 to 5,110 it is not, and the view stays.
    for (const from of [8_900, 5_000]) {
      host.view.show({ from, to: from + 110 });
      await window.drawn();
      for (const bar of list.slice(host.bars.list.length, host.bars.list.length + 3)) source.put(bar);
      await window.drawn();
      found.push(host.view.range());
    }
    // Two hours are missing, and then an older page arrives.
    host.view.show({ from: 8_900, to: 9_020 });
    // There are 9,006 bars by now. Bars 9,006 and 9,007 of the list are skipped, and the two after
    // them take their places, because places count bars and not hours. The view moves by two, to
    // 8,902.
    for (const bar of list.slice(9_008, 9_010)) source.put(bar);
    await window.drawn();
    found.push(host.view.range(), host.space?.bar(host.space.x(list[9_008]?.time ?? 0)));
    source.show(host.bars.list.slice(500));
    host.view.show({ from: 100, to: 220 });
    await window.drawn();
    // Brings back the 500 bars in front, so the same bars are now at 600 to 720 instead of 100 to
    // 220. The two skipped hours are filled in as well, but behind the view.
    source.show(list.slice(0, 9_010));
    await window.drawn();
    found.push(host.view.range());
    return [...found, moves.includes(true)];
  });
  expect(ranges).toEqual([
    { from: 8_903, to: 9_013 },
    { from: 5_000, to: 5_110 },
    { from: 8_902, to: 9_022 },
    9_006,
    { from: 600, to: 720 },
    false,
  ]);
});

test('a price line follows mouse and finger, and goes back when its price is refused', async ({ page }) => {
  await openChart(page);
  await page.evaluate(() => {
    const { chartHost: host } = window;
    window.dropped = [];
    const price = host.space?.price(100) ?? 0;
    // `push` returns the new length, so the first two prices are accepted and the third is
    // refused.
    const drop = (next: number) => window.dropped.push(next) < 3;
    // `allow` rounds to whole prices, which is why `priceAt` below rounds too.
    host.priceLines().show([{ key: 'sl', price, color: '#ff0000', hasLabel: true, allow: Math.round, drop }]);
  });
  await settle(page);
  const { move, drag } = await mouseOn(page);
  const touch = await fingersOn(page);
  const dropped = () => page.evaluate(() => window.dropped);
  const priceAt = (y: number) => page.evaluate((at) => Math.round(window.chartHost.space?.price(at) ?? 0), y);
  const range = await page.evaluate(() => window.chartHost.view.range());

  // Two pixels beside the line, which is at 100: it can be caught without being hit exactly.
  await move([500, 102]);
  await page.mouse.down();
  await move([550, 150], 12);
  await page.keyboard.press('Escape');
  await page.mouse.up();
  expect(await dropped(), 'Escape puts it back').toEqual([]);
  await drag([500, 102], [550, 150]);
  expect(await dropped()).toEqual([await priceAt(150)]);
  // The line is at about 150 now, so the finger catches it from five pixels away.
  await touch('touchStart', [400, 155]);
  for (const y of [140, 120, 90, 80]) await touch('touchMove', [400, y]);
  await touch('touchEnd');
  expect(await dropped()).toHaveLength(2);
  expect((await dropped()).at(-1)).toBe(await priceAt(80));

  // Moves by two pixels only, which has to count as a tap.
  await touch('touchStart', [400, 90]);
  await touch('touchMove', [402, 92]);
  await touch('touchEnd');
  expect(await dropped(), 'a tap moves no line').toHaveLength(2);
  const { from } = await page.evaluate(() => window.chartHost.view.range() ?? { from: 0 });
  await touch('touchStart', [400, 85]);
  // Goes 150 pixels across but only 30 down, from 85 to 115. Though it begins near the line, this
  // is a scroll.
  for (const x of [420, 450, 500, 550]) await touch('touchMove', [x, 85 + (x - 400) / 5]);
  await touch('touchEnd');
  expect(await dropped(), 'neither does a finger that scrolls the chart').toHaveLength(2);
  await expect.poll(() => page.evaluate(() => window.chartHost.view.range()?.from)).toBeLessThan(from - 5);
  // The chart glides on without the finger, and its price scale follows.
  await expect(async () => {
    // Repeated until the view is the same before and after a pause. Places on the screen cannot be
    // relied on earlier.
    const before = await page.evaluate(() => window.chartHost.view.range());
    await settle(page);
    expect(await page.evaluate(() => window.chartHost.view.range())).toEqual(before);
  }).toPass();

  // Scrolling has changed the price scale, so the line's height has to be worked out anew from the
  // last accepted price.
  const y = await page.evaluate(() => window.chartHost.space?.y(window.dropped[1] ?? 0) ?? 0);
  await drag([500, y], [500, y + 80]);
  // Starts where the refused line was let go. If it had stayed there, this drag would catch it and
  // add a fourth price.
  await drag([500, y + 80], [560, y + 40]);
  expect(await dropped(), 'refused, so it is no longer where it was dropped').toHaveLength(3);
  expect(await page.evaluate(() => window.chartHost.view.range())).not.toEqual(range);
});

test('two fingers zoom, even if a layer has taken the first one', async ({ page }) => {
  await openChart(page);
  await page.evaluate(() => {
    window.ends = [];
    // Returning an object takes the press, so the first finger belongs to this layer and not to
    // the chart.
    window.chartHost.presses('tool', { press: () => ({ end: (_, how) => window.ends.push(how) }) });
  });
  const touch = await fingersOn(page);
  const width = () => page.evaluate(() => window.chartHost.space?.barWidth ?? 0);
  const before = await width();
  await touch('touchStart', [500, 100]);
  await touch('touchStart', [500, 100], [600, 100]);
  // The fingers go from 100 to 260 pixels apart, from 500 and 600 to 420 and 680.
  for (const apart of [20, 40, 60, 80]) await touch('touchMove', [500 - apart, 100], [600 + apart, 100]);
  await touch('touchEnd');
  await settle(page);
  // The second finger has to undo the layer's press, once, rather than finish it as if the finger
  // had been lifted.
  expect(await page.evaluate(() => window.ends)).toEqual(['undone']);
  expect(await width()).toBeGreaterThan(before * 1.2);
});

test('a layer can take bars and presses over, and gives them back', async ({ page }) => {
  await openChart(page);
  const { drag } = await mouseOn(page);
  // Tells who supplies the bars and how many there are, so a handover shows in both.
  const state = () => page.evaluate(() => [window.chartHost.bars.origin, window.chartHost.bars.list.length]);
  const button = page.getByRole('button', { name: 'Take over' });
  await button.click();
  await drag([500, 100], [700, 150]);
  await expect(page.getByRole('status')).toHaveText(/^lifted from \d+ to \d+$/);
  await page.keyboard.press('ArrowRight');
  expect(await state()).toEqual(['replay', 5_001]);
  await button.click();
  expect(await state()).toEqual(['live', 10_000]);
});

test('a line near the bars widens the price scale, one far away or a mark leaves them their height', async ({
  page,
}) => {
  await openChart(page);
  const parts = await page.evaluate(async () => {
    const host = window.chartHost;
    const inSight = host.bars.list.slice(-100);
    // Exactly the 100 bars in `inSight`, so that `range` is what the automatic scale has to fit.
    host.view.show({ from: host.bars.list.length - 100, to: host.bars.list.length - 1 });
    const high = Math.max(...inSight.map((bar) => bar.high));
    const range = high - Math.min(...inSight.map((bar) => bar.low));
    const line = host.plot({ kind: 'line', pane: 0 }, { color: '#0000ff', hasLabel: true });
    const found: number[] = [];
    async function measure() {
      await window.drawn();
      const { space } = host;
      // The share of the pane's height that the bars take, in percent. The prices at the top and
      // bottom edges give the full height.
      if (space) found.push((range / (space.price(0) - space.price(space.height))) * 100);
    }
    // Distances from the high, in heights of the bars: -0.5 is in the midst of them, 0.3 a little
    // above, 3 and -40 far away.
    for (const distance of [-0.5, 0.3, 3, -40]) {
      line.follow(host.bars.list.map(() => high + range * distance));
      await measure();
    }
    const mark = { isAbove: false, shape: 'arrow', color: '#0000ff', text: 'Liq' } as const;
    host.marks().show(inSight.map(({ time }) => ({ ...mark, time })));
    await measure();
    return found.map(Math.round);
  });
  expect(parts[1]).toBeLessThan((parts[0] ?? 0) * 0.85);
  expect(parts.slice(2)).toEqual([parts[0], parts[0], parts[0]]);
});

test('an overlay that has become empty does not widen the page when the window gets narrower', async ({ page }) => {
  await openChart(page);
  await page.evaluate(async () => {
    const overlay = window.chartHost.overlay('vp');
    // Two ways of being empty: a painter that draws nothing, and no painter at all.
    for (const paint of [() => {}, null]) {
      overlay.show(paint);
      await window.drawn();
    }
  });
  await page.setViewportSize({ width: 600, height: 600 });
  await settle(page);
  // An overlay still as wide as the old window would make the page wider than these 600 pixels.
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(600);
});

test('panes keep the order of their numbers, whichever are added and removed', async ({ page }) => {
  await openChart(page);
  const panes = await page.evaluate(async () => {
    const host = window.chartHost;
    let now: readonly number[] = [];
    host.onPanes((boxes) => {
      now = boxes.map(({ pane }) => pane);
    });
    // The first entry is expected to have the three panes of the start, so `onPanes` has to report
    // once on registration.
    const found = [now];
    const closes = host.bars.list.map(({ close }) => close);
    const add = (pane: number) => {
      const plot = host.plot({ kind: 'line', pane }, { color: '#0000ff' });
      plot.follow(closes);
      return plot;
    };
    // Pane 4 is added before pane 3, so an order by time of creation would come out wrong.
    const four = add(4);
    const three = add(3);
    await window.drawn();
    found.push(now);
    // It was the only plot in its pane, which therefore has to go too, while pane 4 keeps its
    // number.
    three.remove();
    await window.drawn();
    found.push(now);
    add(3);
    four.remove();
    await window.drawn();
    return [...found, now];
  });
  expect(panes).toEqual([
    [0, 1, 2],
    [0, 1, 2, 3, 4],
    [0, 1, 2, 4],
    [0, 1, 2, 3],
  ]);
});

test('a pane shows its plots, even after the scale of the prices was set by hand', async ({ page }) => {
  await openChart(page);
  const drawnPanes = await page.evaluate(async (stage) => {
    const host = window.chartHost;
    // The same state that dragging the price scale leaves behind.
    host.priceScale({ isAuto: false });
    // A thousandth of the prices lies far outside the scale that was fixed. If a new pane took
    // that scale over, its line would be out of sight.
    const closes = host.bars.list.map(({ close }) => close / 1000);
    for (const pane of [4, 3]) {
      host.plot({ kind: 'line', pane }, { color: '#0000ff', width: 4 }).follow(closes);
      await window.drawn();
    }
    return [...document.querySelectorAll<HTMLCanvasElement>(`${stage} canvas`)].filter((canvas) => {
      const { data } = canvas.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height) ?? { data: [] };
      // Looks for one pixel of pure blue. The third of each four bytes is blue, with green and red
      // just before it.
      return data.some((blue, at) => at % 4 === 2 && blue === 255 && data[at - 1] === 0 && data[at - 2] === 0);
    }).length;
  }, STAGE);
  // One canvas with the line for each of the two added panes.
  expect(drawnPanes).toBe(2);
});

test('only one chart is drawn, and calls after its end are ignored', async ({ page }) => {
  await openChart(page);
  await expect(page.locator(`${STAGE} table`)).toHaveCount(1);
  await page.evaluate(async () => {
    const host = window.chartHost;
    const plot = host.plot({ kind: 'line', pane: 3 }, { color: '#0000ff' });
    const overlay = host.overlay('vp');
    const lines = host.priceLines();
    const marks = host.marks();
    const source = host.bars.open('replay');
    lines.show([{ key: 'a', price: 50_000, color: '#ff0000' }]);
    // Everything above is made while the chart lives, and then each handle is used after its end.
    // A call that throws would fail the whole `evaluate`, and closing a second time has to be
    // harmless too.
    host.close();
    source.show(host.bars.list.slice(5));
    plot.remove();
    overlay.remove();
    lines.remove();
    marks.remove();
    source.close();
    host.view.show({ from: 1, to: 50 });
    host.style({ hasGrid: false });
    host.priceScale({ kind: 'log' });
    host.close();
    await window.drawn();
  });
  // None of the late calls may have brought a canvas back.
  await expect(page.locator(`${STAGE} canvas`)).toHaveCount(0);
});
