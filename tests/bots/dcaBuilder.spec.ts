import type { Locator } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { callAs, expect, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

const pair = 'DOTUSDT';

/** How far below the first buy the averaging orders lie, in percent. */
async function distancesIn(ladder: Locator): Promise<readonly number[]> {
  const rows = await ladder.getByRole('row').filter({ hasText: 'Avg' }).all();
  const texts = await Promise.all(rows.map((row) => row.getByRole('cell').first().innerText()));
  return texts.map((text) => Number(text.replace(/[^\d.]/g, '')));
}

test('a DCA bot buys where its builder has drawn the lines', async ({ page, service }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Bots&bview=earn-dca-new');
  await page.getByTitle('Choose a pair').click();
  await page.getByPlaceholder('Find a pair').fill('DOT');
  await page.getByRole('row', { name: /DOT/ }).click();
  await page.getByRole('radio', { name: 'Right away' }).check();
  const ladder = page.getByRole('table', { name: 'Averaging orders' });
  // Its head, the target, the first buy and five more.
  await expect(ladder.getByRole('row')).toHaveCount(8);
  const distances = await distancesIn(ladder);

  // As a hurried hand does it.
  await page.getByRole('button', { name: 'Deploy DCA bot' }).dblclick();
  await page.getByRole('button', { name: `Activate ${pair}` }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Activate' }).click();
  const [bot, ...others] = (await callAs(page, 'GET /dca')).items.filter((one: { pair: string }) => one.pair === pair);
  expect(others).toEqual([]);

  const fills = async () => (await callAs(page, `GET /dca/${bot.id}/fills`)).items;
  await expect.poll(async () => (await fills()).length).toBe(1);
  // The lines followed the market until here. From now on they count from the first buy.
  const [{ price: first }] = await fills();
  for (const [index, distance] of distances.entries()) {
    const line = first * (1 - distance / 100);
    await service.control({ do: 'setPrice', symbol: pair, price: line * 0.9995 });
    await service.control({ do: 'moveClock', ms: 1_000 });
    await expect.poll(async () => (await fills()).length).toBe(index + 2);
    expect((await fills()).at(-1).price / line).toBeCloseTo(1, 2);
  }
});

test('on a phone the builder is one column for the thumb', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/?tab=Bots&bview=earn-dca-new');
  await page.getByRole('switch', { name: 'Entry filters' }).check();
  await page.getByRole('checkbox', { name: 'RSI' }).check();
  await page.getByRole('button', { name: 'Spacing and sizes' }).click();
  await expect(page.getByRole('button', { name: 'Deploy DCA bot' })).toBeInViewport();
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
  expect(await tooSmallForFingers(page, '.builder')).toEqual([]);
  expect(await accessibilityFaults(page, '.builder')).toEqual([]);
});
