/*
 * Measures how long the settings and their panels take from click to paint, at a quarter of the
 * processor's speed. Each round loads the markets tab afresh, opens the settings and then clicks
 * through the panels, while the openings collect in one map under the label that is printed later.
 * Medians of the counted rounds are printed beside their goals; a missed goal fails nothing.
 */
import { median } from '#bench/median';
import { type Opening, openPart } from '#bench/openPart';
import { signIn, test } from '#tests/fixtures';

const ROUNDS = 7;
const TITLE = '.settings-panel h2';
const SCREEN_GOAL_MS = 150;
const PANEL_GOAL_MS = 100;

test('the settings and each of their panels', async ({ page }) => {
  await signIn(page, 'admin', { language: 'en' });
  const browser = await page.context().newCDPSession(page);
  const openings = new Map<string, Opening[]>();
  const note = (what: string, opening: Opening) => openings.set(what, [...(openings.get(what) ?? []), opening]);
  // The first round brings the code into the browser's cache and is not counted.
  for (let round = 0; round <= ROUNDS; round++) {
    // Loading runs at full speed and only the openings are slowed down. Without this line, the
    // rate of 4 from the round before would still hold.
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await page.goto('/?tab=Markets');
    await page.waitForTimeout(2000);
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    const opened = await openPart(page, page.getByRole('banner').getByRole('link', { name: 'Settings' }), TITLE);
    if (round > 0) note('the settings', opened);
    const panels = page.getByRole('navigation', { name: 'Settings' }).getByRole('button');
    await page.waitForTimeout(1500);
    for (const panel of (await panels.all()).slice(1)) {
      const name = `the panel ${await panel.textContent()}`;
      const one = await openPart(page, panel, TITLE);
      if (round > 0) note(name, one);
      await page.waitForTimeout(1000);
    }
  }
  for (const [what, all] of openings) {
    const figure = (read: (opening: Opening) => number) => median(all.map(read)).toFixed(0);
    console.log(
      `${what}, at a quarter of the speed, from the click until painted: ${figure(({ ms }) => ms)} ms ` +
        `(goal ${what === 'the settings' ? SCREEN_GOAL_MS : PANEL_GOAL_MS} ms), ` +
        `of which the page worked ${figure(({ workMs }) => workMs)} ms`,
    );
  }
});
