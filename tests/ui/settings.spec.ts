/*
 * Checks settings that are disabled but still explain themselves, and files that arrive by
 * dropping or through the file chooser.
 */
import { expect, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

test('a disabled choice says why, and neither keys nor a press change it', async ({ page }) => {
  await page.goto('/workbench/parts?only=SettingsParts');
  const settings = page.getByRole('region', { name: 'Settings', exact: true });
  const theme = settings.getByRole('radiogroup', { name: 'Tema tim' });
  const zone = settings.getByRole('combobox', { name: 'Zona tim' });
  const why = 'Hanya pemilik akun yang bisa mengubahnya';

  // Starting from the control before it, Tab must land on the disabled group, which shows that it
  // can still be reached and explained by keyboard.
  await settings.getByRole('combobox', { name: 'Zona waktu' }).focus();
  await page.keyboard.press('Tab');
  await expect(page.locator('.tooltip')).toHaveText(why);
  for (const key of ['ArrowRight', 'Space']) await page.keyboard.press(key);
  await theme.getByRole('radio', { name: 'Gelap' }).click({ force: true });
  await expect(theme.getByRole('radio', { name: 'Terang' })).toBeChecked();

  await zone.focus();
  await page.keyboard.press('Enter');
  await zone.click({ force: true });
  await expect(page.locator('.tooltip')).toHaveText(why);
  await expect(page.getByRole('listbox')).toHaveCount(0);
});

test('a file counts when dropped on its target, and does not replace the page when dropped beside it', async ({
  page,
  context,
}, testInfo) => {
  await page.goto('/workbench/parts?only=Files');
  const files = page.getByRole('region', { name: 'Files and links' });
  const place = files.getByText('Letakkan gambar di sini, atau');
  // Both the box and the drag events use viewport coordinates, so scrolling has to come before
  // measuring.
  await place.scrollIntoViewIfNeeded();
  const picture = testInfo.outputPath('entry.png');
  await page.screenshot({ path: picture });

  // Input sent through the DevTools protocol acts like a real drag, including the browser's own
  // handling of a dropped file, which events dispatched by script would not trigger.
  const browser = await context.newCDPSession(page);
  const { x, y } = (await place.boundingBox()) ?? { x: 0, y: 0 };
  // The first drop lands 60 px above the text, beside the target, and the second on it. A single
  // 'entry.png' shows that only the second counted.
  for (const above of [60, 0]) {
    for (const type of ['dragEnter', 'dragOver', 'drop'] as const) {
      const data = { items: [], files: [picture], dragOperationsMask: 1 };
      await browser.send('Input.dispatchDragEvent', { type, x, y: y - above, data });
    }
  }
  await expect(files.getByRole('status')).toHaveText('entry.png');
  expect(context.pages()).toEqual([page]);

  // The same file is chosen twice, because a file input reports no change for an unchanged choice
  // unless it was reset.
  for (const came of ['entry.png, entry.png', 'entry.png, entry.png, entry.png']) {
    // The wait starts before the click, so the event can't be missed.
    const chooser = page.waitForEvent('filechooser');
    await files.getByRole('button', { name: 'Unggah foto' }).click();
    await (await chooser).setFiles(picture);
    await expect(files.getByRole('status')).toHaveText(came);
  }
});
