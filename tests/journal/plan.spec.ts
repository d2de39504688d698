/*
 * Checks in a real browser that the plan page keeps what was entered, through competing tabs, an
 * abrupt page load and a reload on a phone. Text is shared between tabs before it is saved, while
 * ticks must also reach the stored note. Each test signs in first and then opens the plan by its
 * address, and opening it again doubles as a reload.
 */
import type { Page } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { callAs, expect, holdBack, restHand, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

const openPlan = (page: Page) => page.goto('/?tab=Journal&jperiod=plan');
const words = (page: Page) => page.getByRole('textbox', { name: 'What worked' });
const saved = (page: Page) => page.getByText(/^Saved \d/);
/**
 * The exact name keeps longer labels that begin with the same word, such as that of a playbook's
 * button, from matching.
 */
const save = (page: Page) => page.getByRole('button', { name: 'Save', exact: true });
const step = (page: Page, name: string) => page.getByRole('checkbox', { name });

test('two tabs on the same day share unsaved text, and keep each other’s ticks', async ({ page, context }) => {
  await signIn(page, 'trader', { language: 'en' });
  await openPlan(page);
  const other = await context.newPage();
  await openPlan(other);
  await expect(step(other, 'Mood')).toBeEnabled();
  // Holds the note's PATCH requests of the first tab until letGo is called. The second tab can
  // thus save first, and the older request arrives last.
  const letGo = await holdBack(page, /journal\/notes/, 'PATCH');
  await step(page, 'Mood').check();
  await words(page).fill('Full size');
  await save(page).click();
  await expect(words(other)).toHaveValue('Full size');
  await step(other, 'News').check();
  await words(other).fill('Half size');
  await save(other).click();
  // Enough time to overtake the request of the first tab.
  await restHand(other);
  letGo();
  // One tick from each tab makes two of seven. If the late request replaced the whole list, News
  // would be lost and the count would be 1.
  await expect(other.getByText('(2/7)')).toBeVisible();
  await expect(saved(other)).toBeVisible();
  await page.reload();
  await openPlan(page);
  await expect(page.getByText('(2/7)')).toBeVisible();
  await expect(words(page)).toHaveValue('Half size');
});

test('a step ticked right before the page closes is stored when it opens again', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await openPlan(page);
  await step(page, 'Mood').check();
  // Nothing is awaited between the tick and this page load, so the request may still be under way
  // when the page goes.
  await openPlan(page);
  await expect(step(page, 'Mood')).toBeChecked();
  const note = () => callAs(page, 'GET /journal/notes/2026-05-14');
  // The box may be ticked before the service has the change, so the stored note is polled.
  // Optional chaining lets a note without a checklist count as not yet stored.
  await expect.poll(async () => (await note()).structured?.pretrading_checklist?.[0]?.checked).toBe(true);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('a new playbook opens in sight, and its unsaved text survives a reload', async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    await openPlan(page);
    await page.getByRole('button', { name: 'New playbook' }).tap();
    const name = page.getByRole('textbox', { name: 'Name' });
    await expect(name).toBeInViewport();
    await name.fill('News fade');
    await page.getByRole('button', { name: 'Add', exact: true }).tap();
    await expect(page.getByRole('textbox', { name: 'Criterion 1' })).toBeFocused();
    await page.keyboard.type('Volume rises');
    // Enter in a criterion adds the next one and moves the focus there, so a list can be typed
    // without leaving the keyboard.
    await page.keyboard.press('Enter');
    await expect(page.getByRole('textbox', { name: 'Criterion 2' })).toBeFocused();
    expect(await tooSmallForFingers(page, '.plan-view')).toEqual([]);
    expect(await accessibilityFaults(page, '.plan-view')).toEqual([]);
    await openPlan(page);
    await page.getByRole('button', { name: 'New playbook' }).tap();
    await expect(name).toHaveValue('News fade');
  });
});
