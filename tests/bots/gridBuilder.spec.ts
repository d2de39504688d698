/*
 * Tests the grid builder in a real browser, with a mouse on a wide page and by finger on a phone.
 * The longest test follows one set of levels: it drags the lowest line, computes the levels from
 * the fields, finds them in the chart and then expects the bot's fills on exactly these prices.
 * The phone tests check sizes and positions. The swipe test also covers the DCA chart, as a finger
 * must be able to scroll past the lines of both.
 */
import type { Locator, Page } from '@playwright/test';
import { generateGridLevels } from '#engines/bots/generateGridLevels';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { callAs, expect, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';
import { sentTo } from '#tests/tradePage';
import { heightOf, noteChartTexts, pricesOfLines } from './chartTexts';
import { priceJump } from './priceJump';

const PAIR = 'DOTUSDT';

/**
 * Without `exact`, a name also matches longer labels that contain it, so a short one such as “Low”
 * could find several fields.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const numberIn = async (page: Page, name: string) => Number(await field(page, name).inputValue());

async function openBuilder(page: Page): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Bots&bview=earn-grid-new');
  await page.getByTitle('Choose a pair').click();
  await page.getByRole('combobox', { name: 'Find a pair' }).fill(PAIR);
  await page.getByRole('row', { name: /DOT/ }).click();
}

test('a grid bot trades at the lines that its builder has drawn', async ({ page, service }) => {
  await noteChartTexts(page);
  await openBuilder(page);
  // Screen readers read the last check without scrolling to it.
  const check = page.locator('.grid-review');
  await expect(check).toContainText(PAIR);
  await expect(check).not.toBeInViewport();
  await field(page, 'Capital').fill('500');
  await field(page, 'Grid count').fill('8');

  // Finds the lowest line: the pointer turns into a handle there.
  const before = await numberIn(page, 'Low');
  const canvas = page.locator('.chart-stage');
  // Without a box the search below starts at −30 and never runs, so it fails and is tried again
  // with a fresh reading only of the cursor, not of this box.
  const stage = (await canvas.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const x = stage.x + stage.width / 3;
  // Declared outside the search, because the drag begins at the height where the search stopped.
  let y = stage.y + stage.height - 30;
  await expect(async () => {
    // Goes up from the bottom in steps of 4 pixels, so the first line found is the lowest. Each
    // new try starts at the bottom again.
    for (y = stage.y + stage.height - 30; y > stage.y; y -= 4) {
      // The pointer has to move first, because the chart sets the cursor in answer to it.
      await page.mouse.move(x, y);
      if (
        (await page.evaluate(
          ([left, top]) => getComputedStyle(document.elementFromPoint(left, top) ?? document.body).cursor,
          [x, y] as const,
        )) === 'ns-resize'
      )
        return;
    }
    throw new Error('No line can be dragged');
  }).toPass();
  await page.mouse.down();
  // A smaller y is higher on the screen, so this drag raises the lower bound. The steps give the
  // chart moves in between, as a hand would.
  await page.mouse.move(x, y - 15, { steps: 3 });
  await page.mouse.up();
  await expect(async () => expect(await numberIn(page, 'Low')).toBeGreaterThan(before)).toPass();

  // Computed from the fields after the drag and with the same count of 8, so the chart and the
  // fills are held to what the form says now.
  const levels = generateGridLevels(await numberIn(page, 'Low'), await numberIn(page, 'High'), 8);
  const [low = 0, high = 0] = [levels[0], levels.at(-1)];
  await expect(async () => {
    const [lowest = 0, highest = 0] = await pricesOfLines(page, ['GRID LOW', 'GRID HIGH']);
    // Compares ratios, which works at any price level. Three digits allow a difference of less
    // than 0.0005, or 0.05%.
    expect([lowest / low, highest / high]).toEqual([expect.closeTo(1, 3), expect.closeTo(1, 3)]);
  }).toPass();
  await page.getByRole('button', { name: 'Deploy grid bot' }).dblclick();
  await page.getByRole('button', { name: `Activate ${PAIR}` }).click();
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /activate/i })
    .click();
  await expect(page.getByRole('button', { name: `Pause ${PAIR}` })).toBeVisible();
  // The second click of the double click must not have sent another request.
  expect(await sentTo(service, /^\/grid\/deploy$/)).toHaveLength(1);

  // Leaves the application, because each of its requests fixes the prices up to that second, and a price can only jump
  // in a new one.
  await page.goto('/control/log');
  const { items } = await callAs(page, 'GET /grid');
  const { id } = items.find((bot: { readonly pair: string }) => bot.pair === PAIR);
  const fills = async () => (await callAs(page, `GET /grid/${id}/events?events=level_order_filled&limit=100`)).items;
  // Fills that already exist at the start are counted here, so that they can be left out below.
  const atStart = (await fills()).length;
  // Crosses the whole range from below to above and back, so that each level is passed in both
  // directions.
  for (const price of [low * 0.999, high * 1.001, low * 0.999]) {
    await service.control(...priceJump(PAIR, price));
  }
  // The newest events come first, so the fills from the start are at the end: of 14 fills with 3
  // at the start, the first 11 stay. With none at the start, −0 would cut everything off, and
  // `undefined` keeps the whole list instead.
  const prices = (await fills())
    .slice(0, -atStart || undefined)
    .map((fill: { readonly detail: { readonly price: number } }) => fill.detail.price);
  expect(prices.length).toBeGreaterThan(10);
  // Gives −1 for a price that lies on no level. That index is not among the keys, so a stray fill
  // makes the comparison fail.
  const levelOf = (price: number) => levels.findIndex((level) => Math.abs(level - price) < 0.001);
  // Equal sets prove both directions: each fill lies on a level, and each level was filled at
  // least once.
  expect(new Set(prices.map(levelOf)), `${prices} lie on ${levels}`).toEqual(new Set(levels.keys()));
});

test('on a phone the grid builder is one column with touch targets, and nothing is cut off', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await openBuilder(page);
  await page.getByText('Advanced settings').click();
  await expect(page.getByRole('slider', { name: 'Stop loss' })).toBeVisible();
  await field(page, 'Capital').fill('3571.78');
  // A difference of 0 means that the whole figure fits into its field.
  expect(await field(page, 'Capital').evaluate((input) => input.scrollWidth - input.clientWidth)).toBe(0);
  expect(await tooSmallForFingers(page, '.builder')).toEqual([]);
  expect(await accessibilityFaults(page, '.builder')).toEqual([]);
  // Allows one pixel for rounding and leaves out the chart card. The start of each element's
  // markup tells which one failed.
  const cutOff = await page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('.builder *')]
      .filter(
        (element) => element.getBoundingClientRect().right > window.innerWidth + 1 && !element.closest('.chart-card'),
      )
      .map((element) => element.outerHTML.slice(0, 100)),
  );
  expect(cutOff).toEqual([]);
});

test.describe('by finger', () => {
  // `tap` only works in a context with touch.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a figure is typed in sight, above the button and its warning, while a keyboard covers the page', async ({
    page,
  }) => {
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/?tab=Bots&bview=earn-grid-new');
    await field(page, 'High').tap();
    // Taking 300 pixels from the height stands for the keyboard. It happens after the tap, since a
    // keyboard only appears once a field has the focus.
    await page.setViewportSize({ width: 390, height: 544 });
    await page.keyboard.type('9');
    const note = page.getByText(/below the exchange's minimum/);
    const topOf = async (part: Locator) => (await part.boundingBox())?.y ?? 0;
    // The warning must begin more than 44 pixels below the top of the field, or it would cover the
    // figure being typed.
    await expect.poll(async () => (await topOf(note)) - (await topOf(field(page, 'High')))).toBeGreaterThan(44);
  });

  for (const [view, line] of [
    ['earn-grid-new', 'GRID HIGH'],
    ['earn-dca-new', 'Entry'],
  ] as const) {
    test(`a swipe that begins on the line “${line}” scrolls the page and changes nothing`, async ({ page }) => {
      await noteChartTexts(page);
      await signIn(page, 'trader', { language: 'en' });
      await page.goto(`/?tab=Bots&bview=${view}`);
      await expect.poll(() => heightOf(page, line)).not.toBeNull();
      const values = () =>
        page
          .getByRole('textbox')
          .evaluateAll((all) => all.map((input) => input instanceof HTMLInputElement && input.value));
      const before = await values();
      const chart = page.locator('.chart-canvas');
      // Has to come before the position is read, because the box is measured from the edge of the
      // window and changes with scrolling.
      await chart.evaluate((element) => element.scrollIntoView({ block: 'center' }));
      const top = ((await chart.boundingBox())?.y ?? 0) + Number(await heightOf(page, line));
      const scrolled = await page.evaluate(() => window.scrollY);
      // Sends raw touch events through the browser's debugging protocol, since Playwright's own
      // touchscreen only taps. This needs Chromium.
      const hand = await page.context().newCDPSession(page);
      // The finger moves up by 160 pixels in all, which scrolls the page down. Only 50 are
      // demanded below, as a browser uses up some of the way to recognise a swipe.
      for (const moved of [0, 40, 80, 120, 160]) {
        const type = moved === 0 ? 'touchStart' : 'touchMove';
        await hand.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 150, y: top - moved }] });
      }
      // The protocol wants an empty list of points when the finger is lifted.
      await hand.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      await expect.poll(() => page.evaluate(() => window.scrollY)).toBeGreaterThan(scrolled + 50);
      expect(await values()).toEqual(before);
    });
  }
});
