/*
 * Plays sequences of actions on a workbench page and checks after each one that the address, the
 * open overlays and the browser's history agree. The sequences are plain data: one loop turns each
 * into a test, one function performs a step, and another reads the resulting state in a single
 * call. Later tests reuse both functions to check the scroll position. States are polled, because
 * going back and closing an overlay may finish after the action itself has returned.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

/** An action, and the address and open overlays after it. Each case begins on tab two, with tab one behind it. */
type Step = readonly [action: string, address: string, overlays?: string];

/**
 * The keys become test titles. Actions in capitals belong to the browser, the others are names of
 * buttons on the page. An address is written without its question mark, and several overlays are
 * listed in document order with a space between them.
 */
const cases: Readonly<Record<string, readonly Step[]>> = {
  'Back closes an overlay, then leads on': [
    ['open menu', 'tab=two', 'menu'],
    ['BACK', 'tab=two'],
    ['BACK', 'tab=one'],
    ['BACK', 'tab=zero'],
  ],
  'an overlay closed by its own button leaves nothing for Back': [
    ['open menu', 'tab=two', 'menu'],
    ['close menu', 'tab=two'],
    ['BACK', 'tab=one'],
  ],
  'of several overlays only the topmost closes': [
    ['open sheet', 'tab=two', 'sheet'],
    ['ask', 'tab=two', 'sheet question'],
    ['close question', 'tab=two', 'sheet'],
    ['ask', 'tab=two', 'sheet question'],
    ['BACK', 'tab=two', 'sheet'],
    ['BACK', 'tab=two'],
    ['BACK', 'tab=one'],
  ],
  'an overlay that opens as another closes stays open': [
    ['open sheet', 'tab=two', 'sheet'],
    ['ask instead', 'tab=two', 'question'],
    ['BACK', 'tab=two'],
    ['BACK', 'tab=one'],
  ],
  'a tab chosen in a menu has the old one right behind it': [
    ['open menu', 'tab=two', 'menu'],
    ['choose tab three, then close', 'tab=three'],
    ['BACK', 'tab=two'],
    ['open menu', 'tab=two', 'menu'],
    ['close, then choose tab three', 'tab=three'],
    ['BACK', 'tab=two'],
    ['open menu', 'tab=two', 'menu'],
    ['close, and choose tab three a little later', 'tab=three'],
    ['BACK', 'tab=two'],
    ['BACK', 'tab=one'],
  ],
  'a tab chosen from the second of two overlays has the old one right behind it': [
    ['open sheet', 'tab=two', 'sheet'],
    ['ask', 'tab=two', 'sheet question'],
    ['leave for tab three', 'tab=three'],
    ['BACK', 'tab=two'],
    ['BACK', 'tab=one'],
  ],
  'what an overlay changed in the address outlives it': [
    ['open sheet', 'tab=two', 'sheet'],
    ['filter', 'tab=two&filter=open', 'sheet'],
    ['BACK', 'tab=two&filter=open'],
    ['BACK', 'tab=one'],
  ],
  'a reload with open overlays leaves nothing for Back': [
    ['open sheet', 'tab=two', 'sheet'],
    ['ask', 'tab=two', 'sheet question'],
    ['RELOAD', 'tab=two'],
    ['BACK', 'tab=one'],
  ],
  'several changes in one go all count': [['set two parameters', 'tab=two&pair=BTCUSDT&exchange=bybit']],
};

/**
 * Names are matched exactly, so a misspelt action finds no button and fails by timeout instead of
 * pressing a similar one.
 */
async function act(page: Page, action: string): Promise<void> {
  if (action === 'BACK') await page.goBack();
  else if (action === 'RELOAD') await page.reload();
  else await page.getByRole('button', { name: action, exact: true }).click();
}

/**
 * All three values are read in one call, so they describe the same moment. With a sheet and a
 * question open, the entry's `depth` must be 2. An entry without a state is never settled, as
 * `undefined` doesn't equal 0.
 */
const shown = (page: Page) =>
  page.evaluate(() => ({
    address: window.location.search.slice(1),
    overlays: Array.from(document.querySelectorAll('fieldset'), (overlay) => overlay.getAttribute('aria-label')).join(
      ' ',
    ),
    // One history entry too many or too few would show only in the next step.
    settled: window.history.state?.depth === document.querySelectorAll('fieldset').length,
  }));

for (const [name, steps] of Object.entries(cases)) {
  test(name, async ({ page }) => {
    // Builds the history that the cases walk back through: two full page loads, then a change of
    // tab inside the page.
    await page.goto('/workbench/history?tab=zero');
    await page.goto('/workbench/history?tab=one');
    await act(page, 'go to tab two');
    // A step without overlays expects an empty string, so an overlay left open by mistake fails
    // it.
    for (const [action, address, overlays = ''] of steps) {
      await act(page, action);
      await expect.poll(() => shown(page), `after ${action}`).toEqual({ address, overlays, settled: true });
    }
  });
}

const scrolledTo = (page: Page) => page.evaluate(() => window.scrollY);

test('closing an overlay does not change the scroll position', async ({ page }) => {
  await page.goto('/workbench/history');
  for (const close of ['close menu', 'BACK']) {
    await act(page, 'open menu');
    // Scrolling while the menu is open makes the position differ from the one at opening, so
    // restoring that older one would be noticed.
    await page.evaluate(() => window.scrollBy(0, 300));
    const before = await scrolledTo(page);
    await act(page, close);
    await expect.poll(() => shown(page)).toMatchObject({ overlays: '', settled: true });
    expect(await scrolledTo(page)).toBe(before);
  }
});

// The second way passes through a menu, whose own history entry must not cost the old tab its
// position.
for (const leave of [['go to tab two'], ['open menu', 'choose tab three, then close']]) {
  test(`Back restores the scroll position: ${leave.join(', ')}`, async ({ page }) => {
    await page.goto('/workbench/history?tab=one');
    await page.getByRole('main').waitFor();
    await page.evaluate(() => window.scrollTo(0, 300));
    for (const action of leave) await act(page, action);
    // Going back before the history has settled could leave from the wrong entry.
    await expect.poll(() => shown(page)).toMatchObject({ overlays: '', settled: true });
    // The new tab gets another position, so that 300 after going back can't be a leftover of this
    // one.
    await page.evaluate(() => window.scrollTo(0, 700));
    await page.goBack();
    await expect.poll(() => scrolledTo(page)).toBe(300);
  });
}
