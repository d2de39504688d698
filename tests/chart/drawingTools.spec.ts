/*
 * Checks the drawing tools on the chart of the Trade screen, from choosing a tool to handing the
 * drawing on as an alert, a watched zone, an order or a CSV export. Tests on finished drawings
 * follow one path: openChart, the button that shows the tools, a drag that places the shape, and
 * then a press on it, which selects it and brings up its actions. Positions are fractions of the
 * canvas, so the press has to hit the place where the shape was put. sent reads the resulting
 * requests from the service's log.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { callAs, expect, hearsPresses, type Service, screenOf, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';
import { openTrade, orderPanel } from '#tests/tradePage';

const chart = (page: Page) => screenOf(page, 'Trade').locator('.chart-card');
const button = (page: Page, name: string) => chart(page).getByRole('button', { name, exact: true });

async function openChart(page: Page): Promise<void> {
  await openTrade(page, 'AVAXUSDT');
  await expect(chart(page)).toContainText(/O\d/);
}

type Point = readonly [x: number, y: number];

/** Points are fractions of the chart's width and height. */
async function drag(page: Page, from: Point, to: Point = from): Promise<void> {
  const box = await chart(page).locator('.chart-canvas').boundingBox();
  if (!box) throw new Error('the chart is not there');
  // On a canvas of 800 by 500 whose corner is at 100, 50, the point [0.3, 0.6] becomes 340, 350.
  const at = ([x, y]: Point) => [box.x + x * box.width, box.y + y * box.height] as const;
  await page.mouse.move(...at(from));
  await page.mouse.down();
  // Compares the arrays themselves, not their numbers: without a second point both are the same
  // array, and the drag is a plain click. The steps give the chart some moves in between.
  if (to !== from) await page.mouse.move(...at(to), { steps: 4 });
  await page.mouse.up();
}

async function draw(page: Page, tool: string, from: Point, to?: Point): Promise<void> {
  await button(page, tool).click();
  await drag(page, from, to);
  // A tool is put away after one drawing. Until then the next press would draw again instead of
  // selecting.
  await expect(button(page, tool)).toHaveAttribute('aria-pressed', 'false');
}

const sent = async (service: Service, method: string, path: string) =>
  (await service.log()).filter((request) => request.method === method && request.path === path);

test('tools can be chosen by keyboard, and each group remembers its last one', async ({ page }) => {
  await openChart(page);
  await button(page, 'Drawing tools').press('Enter');
  await button(page, 'Shapes tools').press('Enter');
  await expect(page.getByRole('menu').locator(':focus')).toBeVisible();
  await page.keyboard.type('Ell');
  await page.keyboard.press('Enter');
  // The group's button now bears the name of the tool chosen last, so Shapes tools is called
  // Ellipse from here on.
  await expect(button(page, 'Ellipse')).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Cursor: select and move drawings').click();
  await expect(button(page, 'Ellipse')).toHaveAttribute('aria-pressed', 'false');
  // A double click counts as one choice and leaves the tool in hand, unlike two separate clicks,
  // which the loop below ends with false.
  await button(page, 'Ellipse').dblclick();
  await expect(button(page, 'Ellipse')).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Cursor: select and move drawings').click();
  // The same button chooses a tool and puts it away.
  for (const isInHand of ['true', 'false']) {
    await button(page, 'Arrow').click();
    await expect(button(page, 'Arrow')).toHaveAttribute('aria-pressed', isInHand);
  }
  expect(await accessibilityFaults(page, '.chart-card')).toEqual([]);
});

test('the tooltip of a tool covers no other tool', async ({ page }) => {
  await openChart(page);
  await button(page, 'Drawing tools').click();
  for (const next of ['Fibonacci', 'Annotations tools']) {
    await button(page, 'Text').hover();
    await expect(page.locator('.tooltip')).toContainText('Text');
    // click waits until the target itself would receive the press, so a tooltip lying over it
    // makes the test time out.
    await button(page, next).click();
  }
  await expect(page.getByRole('menuitemcheckbox', { name: 'Measure' })).toBeVisible();
});

test('a line becomes one alert, however often the button is clicked', async ({ page, service }) => {
  await openChart(page);
  await button(page, 'Drawing tools').click();
  await button(page, 'Lines tools').click();
  await page.getByRole('menuitemcheckbox', { name: 'Horizontal line' }).click();
  await drag(page, [0.4, 0.85]);
  // The line runs across the chart, so a press at another x but the same height selects it.
  await drag(page, [0.3, 0.85]);
  // Half a second of delay puts the second click in the time when the first request is still open.
  await service.control({ do: 'answer', method: 'POST', path: '/alerts', delayMs: 500 });
  await button(page, 'Alert').dblclick();
  await expect(page.getByText('Alert created')).toBeVisible();
  const alerts = await sent(service, 'POST', '/alerts');
  expect(alerts).toHaveLength(1);
  expect(alerts[0]?.body).toMatchObject({ type: 'price', pair: 'AVAXUSDT', direction: 'below' });

  await button(page, 'Delete all drawings').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete all' }).click();
  await expect(button(page, 'Alert')).toBeHidden();
  await expect(button(page, 'Delete all drawings')).toBeDisabled();
});

test('a position box fills the order panel with prices that an exchange takes', async ({ page }) => {
  await openChart(page);
  await button(page, 'Drawing tools').click();
  await draw(page, 'Position', [0.3, 0.6], [0.5, 0.4]);
  // Presses inside the box, which spans 0.3 to 0.5 across and 0.4 to 0.6 down. It was drawn
  // upwards, which makes it a long position.
  await drag(page, [0.4, 0.55]);
  await button(page, 'To order panel').click();
  await expect(orderPanel(page).getByRole('tab', { name: 'Limit' })).toHaveAttribute('aria-selected', 'true');
  await expect(orderPanel(page).getByRole('radio', { name: 'Long' })).toBeChecked();
  await expect(orderPanel(page).getByRole('textbox', { name: 'Limit price' })).toHaveValue(/^\d+\.\d{1,4}$/);
});

test('a rectangle can be watched as a zone on the exchange of its chart, or traded as one', async ({
  page,
  service,
}) => {
  await openChart(page);
  await callAs(page, 'PATCH /profile', { preferred_exchange: 'binance' });
  // Opened again so that the chart starts with the exchange just saved in the profile, which the
  // watch request must then name.
  await openChart(page);
  await button(page, 'Drawing tools').dblclick();
  await draw(page, 'Rectangle', [0.3, 0.6], [0.5, 0.8]);
  await drag(page, [0.4, 0.7]);
  await button(page, 'Watch zone').click();
  await expect(button(page, 'Watched')).toHaveAttribute('aria-pressed', 'true');
  const [watch] = await sent(service, 'POST', '/alerts/zone-watch');
  expect(watch?.body).toMatchObject({ pair: 'AVAXUSDT', exchange: 'binance', source: 'detected' });

  await button(page, 'To zone form').click();
  await expect(orderPanel(page).getByRole('tab', { name: '/zona' })).toHaveAttribute('aria-selected', 'true');
});

test('a text is typed at its place, styled, and exported without becoming a formula', async ({ page }) => {
  await openChart(page);
  await button(page, 'Drawing tools').click();
  await button(page, 'Text').click();
  await drag(page, [0.3, 0.5]);
  await expect(chart(page).getByRole('textbox', { name: 'Text on the chart' })).toBeFocused();
  await page.keyboard.type('=1+1 <b>, "x"');
  await page.keyboard.press('Enter');
  await drag(page, [0.31, 0.5]);
  await button(page, 'Style').click();
  await page.getByRole('radio', { name: '20px' }).check();
  await button(page, 'Edit text').click();
  await expect(chart(page).getByRole('textbox', { name: 'Text on the chart' })).toHaveValue('=1+1 <b>, "x"');
  await page.keyboard.press('Escape');
  const download = page.waitForEvent('download');
  await button(page, 'Export').click();
  const file = await download;
  expect(file.suggestedFilename()).toMatch(/^chart_export_AVAXUSDT_\d{4}-\d\d-\d\d\.csv$/);
  const csv = await readFile(await file.path(), 'utf8');
  // JSON turns "x" into \"x\", and CSV then doubles the quotes to \""x\"". The cell begins with a
  // brace, so the equals sign does not stand at its start, where a spreadsheet would read a
  // formula.
  expect(csv).toMatch(/^AVAXUSDT,text,[\w-]+,"\{.*""text"":""=1\+1 <b>, \\""x\\"""".*""fontSize"":20/m);
  expect(csv).toContain('# SECTION: OPEN_POSITIONS\nid,');
});

test('the levels of retracements belong to their chart, and survive a reload', async ({ page }) => {
  await openChart(page);
  await button(page, 'Drawing tools').click();
  await draw(page, 'Fibonacci', [0.3, 0.7], [0.5, 0.3]);
  // The middle between the two ends: (0.3 + 0.5) / 2 = 0.4 and (0.7 + 0.3) / 2 = 0.5, so the press
  // hits the drawing.
  await drag(page, [0.4, 0.5]);
  await button(page, 'Style').click();
  const levels = () => page.getByRole('textbox', { name: 'Level in percent' });
  expect(await accessibilityFaults(page, '.chart-card')).toEqual([]);
  // Typed with a decimal comma and expected as 70.5 after the reload, so the comma has to be read
  // as a decimal sign.
  await levels().nth(4).fill('70,5');
  await button(page, 'Add level').click();
  await expect(levels()).toHaveCount(9);
  await page.keyboard.press('Escape');
  await expect(levels()).toHaveCount(0);
  await page.reload();
  await hearsPresses(page);
  await expect(chart(page)).toContainText(/O\d/);
  // Without the tools the chart is wider, and the drawing elsewhere.
  await button(page, 'Drawing tools').click();
  await drag(page, [0.4, 0.5]);
  await button(page, 'Style').click();
  await expect(levels()).toHaveCount(9);
  await expect(levels().nth(4)).toHaveValue('70.5');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a pencil opens the tools, and all of them are large enough', async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/?tab=Trade&pair=AVAXUSDT');
    await page.getByRole('tab', { name: 'Chart' }).tap();
    await expect(chart(page)).toContainText(/O\d/);
    await button(page, 'Show drawing tools').click();
    expect(await tooSmallForFingers(page, '.drawing-strip')).toEqual([]);
    await button(page, 'Rectangle').click();
    // Choosing a tool hides the strip, which leaves the narrow chart free to draw on.
    await expect(page.locator('.drawing-strip')).toBeHidden();
    await drag(page, [0.2, 0.5], [0.5, 0.6]);
    await drag(page, [0.35, 0.55]);
    await button(page, 'Style').click();
    for (const part of ['.drawing-actions', '.drawing-panel']) expect(await tooSmallForFingers(page, part)).toEqual([]);
    // Going back must close the panel without leaving the page, and the Style button shows that
    // the drawing is still selected.
    await page.goBack();
    await expect(page.locator('.drawing-panel')).toBeHidden();
    await expect(button(page, 'Style')).toBeVisible();
  });
});
