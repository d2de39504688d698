/*
 * Draws on a chart in a real browser and compares the lists of drawings that result. Gestures are
 * given as fractions of the chart, which `pixels` turns into page positions just before the mouse
 * or the touch events use them. Results are read back through `drawn`, from the sessionStorage of
 * the tab in question, so a test can tell apart what one tab holds and what has reached another
 * tab or device. `openChart` has to come before the first gesture, because until the service has
 * answered that list is null.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, signIn, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

/** Fractions of the chart's width and height. */
type Place = readonly [x: number, y: number];
/**
 * Names just the fields that the tests read. The parsed JSON holds more, and `toEqual` compares
 * all of it, so a moved point counts as a difference.
 */
type Stored = { readonly id: string; readonly type: string };

/**
 * Goes into the address of the chart as well as into the storage key that `drawn` reads, so the
 * two must stay the same pair.
 */
const SYMBOL = 'ETHUSDT';
/** Width of the price scale and height of the time scale, in pixels. */
const SCALES = { width: 70, height: 30 };

const charts = (page: Page) => page.locator('.chart-card');
const button = (chart: Locator, name: string) => chart.getByRole('button', { name, exact: true });

/**
 * Returns once the chart shows figures and the list of drawings has arrived. Callers may then read
 * `drawn` once, without polling, and compare it.
 */
async function openChart(page: Page): Promise<Locator> {
  await page.goto(`/workbench/chart?pair=${SYMBOL}&tf=1h`);
  const chart = charts(page);
  // The pattern needs a digit straight after the O, so a label without its number doesn't pass.
  await expect(chart).toContainText(/O\d/);
  await expect.poll(() => drawn(page)).not.toBeNull();
  return chart;
}

/** This tab's copy of the drawings; null until the service has answered. */
const drawn = (page: Page): Promise<readonly Stored[] | null> =>
  page.evaluate((key) => JSON.parse(sessionStorage.getItem(key) ?? 'null'), `chart-drawings:${SYMBOL}`);

/**
 * The scales are taken off first, so 1 means the edge of the plot and not of the canvas. On a
 * canvas of 1070 by 530 pixels at the page's corner, [0.5, 0.5] becomes (500, 250). The box is
 * measured anew at every call, because opening the tools changes the width.
 */
async function pixels(chart: Locator, [x, y]: Place): Promise<readonly [number, number]> {
  const box = await chart.locator('.chart-canvas').boundingBox();
  if (!box) throw new Error('the chart is not there');
  return [box.x + x * (box.width - SCALES.width), box.y + y * (box.height - SCALES.height)];
}

/** Drags along these places. With one place it is a click. */
async function drag(chart: Locator, ...way: readonly Place[]): Promise<void> {
  const { mouse } = chart.page();
  // The pointer jumps to the first place with the button up and presses there. Later places are
  // reached in five steps, so the chart gets moves in between, as from a hand. With a single place
  // the button goes down and up on the same spot.
  for (const [index, place] of way.entries()) {
    await mouse.move(...(await pixels(chart, place)), { steps: index === 0 ? 1 : 5 });
    if (index === 0) await mouse.down();
  }
  await mouse.up();
}

async function choose(chart: Locator, group: string, tool: string): Promise<void> {
  await button(chart, `${group} tools`).click();
  await chart.page().getByRole('menuitemcheckbox', { name: tool, exact: true }).click();
}

/** One tool for each way to give points, and then a place on its drawing. */
const FAMILIES: readonly (readonly [group: string, tool: string, ways: readonly (readonly Place[])[], on: Place])[] = [
  ['Lines', 'Vertical line', [[[0.93, 0.5]]], [0.93, 0.3]],
  [
    'Lines',
    'Trend line',
    [
      [
        [0.08, 0.2],
        [0.2, 0.3],
      ],
    ],
    [0.14, 0.25],
  ],
  ['Lines', 'Ray', [[[0.08, 0.95]], [[0.2, 0.9]]], [0.3, 0.86]],
  [
    'Channels',
    'Channel',
    [
      [
        [0.25, 0.2],
        [0.35, 0.3],
      ],
      [[0.25, 0.35]],
    ],
    [0.3, 0.3],
  ],
  ['Patterns', 'ABCD Pattern', [[[0.5, 0.3]], [[0.55, 0.2]], [[0.6, 0.3]], [[0.65, 0.2]]], [0.525, 0.25]],
  ['Shapes', 'Polyline', [[[0.08, 0.6]], [[0.14, 0.5]], [[0.2, 0.6]]], [0.11, 0.55]],
  [
    'Shapes',
    'Brush',
    [
      [
        [0.25, 0.6],
        [0.3, 0.5],
        [0.35, 0.6],
      ],
    ],
    [0.275, 0.55],
  ],
  ['Fibonacci', 'Fib Extension', [[[0.75, 0.4]], [[0.8, 0.2]], [[0.82, 0.3]]], [0.775, 0.3]],
];

// `test.slow` triples the time limit, since eight tools are each chosen, used, moved and later
// deleted.
test('everything that is drawn and moved is there again on another device', async ({ page, browser, service }) => {
  test.slow();
  await signIn(page, 'trader', { language: 'en' });
  const chart = await openChart(page);
  await button(chart, 'Drawing tools').click();
  for (const [group, tool, ways, on] of FAMILIES) {
    // Drawings pile up on the chart from one tool to the next, so the count before each tool is
    // the base for the check after it.
    const before = (await drawn(page))?.length ?? 0;
    await choose(chart, group, tool);
    // Each way is one press and release. The channel, for example, takes a drag from [0.25, 0.2]
    // to [0.35, 0.3] and then a click at [0.25, 0.35].
    for (const way of ways) await drag(chart, ...way);
    // A polyline can go on for any number of points, so a key has to end it.
    if (tool === 'Polyline') await page.keyboard.press('Enter');
    const made = (await drawn(page)) ?? [];
    expect(made, tool).toHaveLength(before + 1);
    // The same shift of 0.02 and 0.03 is added again on the second device to find the drawing, so
    // both places must change together.
    await drag(chart, on, [on[0] + 0.02, on[1] + 0.03]);
    const moved = (await drawn(page)) ?? [];
    // Only the newest drawing, the last in the list, may have changed. This fails if the drag
    // caught an older one, so the places in `FAMILIES` must stay clear of each other's drawings.
    expect(moved.slice(0, -1), tool).toEqual(made.slice(0, -1));
    expect(moved.at(-1), tool).not.toEqual(made.at(-1));
  }
  // Read now, because a closed page can no longer be asked.
  const all = await drawn(page);
  // Closes the page before anything had time to be saved.
  await page.close();

  // A new context shares no storage with the first, so whatever the chart shows there came from
  // the service. The base address lets `openChart` use its relative path.
  const context = await browser.newContext({ baseURL: service.origin });
  const other = await context.newPage();
  await signIn(other, 'trader', { language: 'en' });
  const there = await openChart(other);
  expect(await drawn(other)).toEqual(all);
  // The tools take some of the width.
  await button(there, 'Drawing tools').click();
  for (const [, tool, , on] of FAMILIES) {
    await drag(there, [on[0] + 0.02, on[1] + 0.03]);
    // The button shows that the click has selected a drawing. Without this wait the Delete key
    // could come too early and remove nothing.
    await expect(button(there, 'Duplicate'), tool).toBeVisible();
    await other.keyboard.press('Delete');
  }
  // An empty list means that every click found its drawing where it had been moved to.
  expect(await drawn(other)).toEqual([]);
  await context.close();
});

test('two tabs keep what each of them draws at the same time', async ({ page, context }) => {
  test.slow();
  await signIn(page, 'trader', { language: 'en' });
  // Both tabs are in one context and so share localStorage, but each has a sessionStorage of its
  // own. `drawn` therefore reads two separate copies.
  const tabs = [page, await context.newPage()];
  await signIn(tabs[1] ?? page, 'trader', { language: 'en' });
  // Both charts are open before anything is drawn. If the second opened later, it would simply
  // load the first one's rectangle and nothing would have to be merged.
  const both = await Promise.all(tabs.map(openChart));
  for (const [index, chart] of both.entries()) {
    await button(chart, 'Drawing tools').click();
    await button(chart, 'Rectangle').click();
    // The rectangles lie side by side: the first runs from 0.2 to 0.3, the second from about 0.53
    // to 0.63.
    await drag(chart, [0.2 + index / 3, 0.2], [0.3 + index / 3, 0.4]);
  }
  // Polled, because the other tab's rectangle arrives some time after it was drawn.
  for (const tab of tabs) await expect.poll(async () => (await drawn(tab))?.length).toBe(2);
});

test('a list that is too long to be sent by a closing page is sent at the next visit', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  // The function runs inside the page and can't see this module's constants, so the symbol is
  // handed over as an argument.
  await page.evaluate(async (symbol) => {
    const { accessToken } = JSON.parse(sessionStorage.getItem('cv.auth') ?? '{}').state;
    // As JSON a point takes 22 characters and a comma, so 4000 of them make about 92,000 bytes.
    // That is above the 64 KiB that browsers allow for a keepalive request, the kind that can
    // outlive its page.
    const pts = Array.from({ length: 4000 }, (_, point) => ({ t: 1_700_000_000 + point, p: 1 }));
    await fetch(`/api/v1/chart/drawings?symbol=${symbol}`, {
      method: 'PUT',
      headers: { Authorization: `Bearer ${accessToken}`, 'Content-Type': 'application/json' },
      body: JSON.stringify({ drawings: [{ id: 'long', type: 'brush', pts }] }),
    });
  }, SYMBOL);
  // Opened after the long list was stored, so the arrow is added to that list and has to be saved
  // along with it.
  const chart = await openChart(page);
  await button(chart, 'Drawing tools').click();
  await button(chart, 'Arrow').click();
  await drag(chart, [0.2, 0.2], [0.3, 0.4]);
  await page.reload();
  // While the list is still null the optional call gives undefined, which doesn't match, and the
  // poll goes on.
  await expect.poll(async () => (await drawn(page))?.map(({ type }) => type)).toEqual(['brush', 'arrow']);
});

test('two charts of one pair share its drawings, and keys go to the one pressed last', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  // localStorage belongs to an origin, so this has to follow `signIn`, which leaves the page on
  // the site, and precede the visit that reads the settings.
  await page.evaluate((symbol) => {
    localStorage.setItem('trade:dua-chart', '1');
    localStorage.setItem('trade:sym-kedua', symbol);
  }, SYMBOL);
  await page.goto(`/?tab=Trade&pair=${SYMBOL}`);
  const [one, other] = [charts(page).first(), charts(page).nth(1)];
  for (const chart of [one, other]) await expect(chart).toContainText(/O\d/);
  await button(one, 'Drawing tools').click();
  // Makes two rectangles, from 0.3 to 0.45 and from 0.6 to 0.75. The clicks at 0.35 and 0.65 below
  // each fall inside one of them.
  for (const x of [0.3, 0.6]) {
    await button(one, 'Rectangle').click();
    await drag(one, [x, 0.3], [x + 0.15, 0.6]);
  }
  await drag(one, [0.35, 0.5]);
  await drag(other, [0.65, 0.5]);
  for (const chart of [one, other]) await expect(button(chart, 'Duplicate')).toBeVisible();
  // The first rectangle is the one that must stay. It is selected in the first chart, but the
  // other chart was pressed last and so gets the Delete key.
  const [kept] = (await drawn(page)) ?? [];
  await page.keyboard.press('Delete');
  await expect(button(other, 'Duplicate')).toBeHidden();
  expect(await drawn(page)).toEqual([kept]);

  // Keys in a text field don't reach the chart.
  await drag(one, [0.35, 0.5]);
  const panel = page.getByRole('region', { name: 'Order panel' });
  const field = panel.getByRole('textbox').first();
  // The kept rectangle is selected at this moment, so a Backspace that leaked out of the field
  // would delete it.
  await field.press('Backspace');
  await field.fill('5');
  expect(await drawn(page)).toEqual([kept]);
  // Neither do keys after a press elsewhere.
  await drag(one, [0.35, 0.5]);
  await panel.getByRole('tab', { name: 'Market' }).click();
  await page.keyboard.press('Delete');
  expect(await drawn(page)).toEqual([kept]);
  // A press on a drawing takes the focus from the text field.
  await field.click();
  // The field still has the focus before this click. Afterwards Backspace must delete the
  // rectangle and leave the 5 in the field alone.
  await drag(one, [0.35, 0.5]);
  await page.keyboard.press('Backspace');
  await expect.poll(() => drawn(page)).toEqual([]);
  await expect(field).toHaveValue('5');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a finger draws and moves, and two fingers zoom without drawing anything', async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    const chart = await openChart(page);
    // Playwright's own touchscreen can only tap. Slides and two fingers need raw events over the
    // DevTools protocol, which ties this test to Chromium.
    const input = await page.context().newCDPSession(page);
    // Each event lists all fingers that are down at that time, and `touchEnd` comes with none. A
    // finger's index serves as its id, so the order of places must stay the same from one event to
    // the next.
    async function touch(type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: readonly Place[]): Promise<void> {
      const points = await Promise.all(places.map((place) => pixels(chart, place)));
      await input.send('Input.dispatchTouchEvent', { type, touchPoints: points.map(([x, y], id) => ({ x, y, id })) });
    }
    async function slide(from: Place, to: Place): Promise<void> {
      await touch('touchStart', from);
      // Goes there in three moves. A slide from height 0.5 to 0.3 passes 0.44 and 0.38 on its way.
      for (const part of [0.3, 0.6, 1]) {
        await touch('touchMove', [from[0] + part * (to[0] - from[0]), from[1] + part * (to[1] - from[1])]);
      }
      await touch('touchEnd');
    }
    const choosePhoneTool = async (group: string, tool: string) => {
      await button(chart, 'Show drawing tools').tap();
      await choose(chart, group, tool);
    };

    await choosePhoneTool('Lines', 'Horizontal line');
    // The first finger lands alone, just as it would to draw, and the second joins it. The
    // distance then grows from 0.2 to 0.6 with a tool chosen, and still nothing may be drawn.
    await touch('touchStart', [0.4, 0.5]);
    await touch('touchStart', [0.4, 0.5], [0.6, 0.5]);
    await touch('touchMove', [0.2, 0.5], [0.8, 0.5]);
    await touch('touchEnd');
    expect(await drawn(page)).toEqual([]);

    const tap = (at: Place) => slide(at, at);
    // The line tool is still chosen after the pinch, so this tap draws the line at height 0.5. The
    // next tap hits it at another x, and the slide takes it up to 0.3.
    await tap([0.4, 0.5]);
    await tap([0.2, 0.5]);
    await slide([0.2, 0.5], [0.2, 0.3]);
    const line = await drawn(page);
    expect(line).toMatchObject([{ type: 'horizontal' }]);
    await choosePhoneTool('Lines', 'Trend line');
    await slide([0.3, 0.7], [0.7, 0.8]);
    expect(await drawn(page)).toMatchObject([...(line ?? []), { type: 'trend' }]);
    const both = await drawn(page);
    await page.reload();
    await expect(chart).toContainText(/O\d/);
    expect(await drawn(page)).toEqual(both);
    // Height 0.3 is where the line was moved to, so the tap finds it only if the move outlasted
    // the reload.
    await tap([0.8, 0.3]);
    await expect(button(chart, 'Alert')).toBeVisible();
  });
});
