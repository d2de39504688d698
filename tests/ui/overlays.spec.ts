/*
 * Checks overlays of all kinds on a workbench page: how they open and close, where they stand, who
 * has the focus and what assistive technology is told. Every test starts on the same freshly
 * loaded page, scrolled to the button that opens the order dialog. Small helpers find buttons and
 * dialogs by their accessible names, so a lost name fails a test too. Tests that depend on time
 * install a fake clock, pause it and move it on by hand. Phone tests shrink the window before they
 * open anything.
 */
import type { Locator, Page } from '@playwright/test';
import { accessibilityFaults, faultsInBothThemes } from '#tests/accessibilityFaults';
import { expect, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

/**
 * Also the address that must still be there after Back has closed a question, so it has to stay
 * exactly as the browser reports it.
 */
const PARTS = '/workbench/parts?only=Buttons,Choices,Colours,Danger,Floating';
const PHONE = { width: 390, height: 844 };

/**
 * Exact, because names overlap: “Order” is part of “Tinjau order”, and text is otherwise matched
 * by substring and without regard to case.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });

test.beforeEach(async ({ page }) => {
  await page.goto(PARTS);
  // A font that arrives late changes the size of texts and would move elements after they have
  // been measured.
  await page.evaluate(() => document.fonts.ready);
  await button(page, 'Tinjau order').scrollIntoViewIfNeeded();
});

/**
 * The keys appear in test titles, and a later loop picks some of these functions by key, so
 * renaming one affects both.
 */
const OPENED_BY = {
  menu: (page: Page) => button(page, 'Bybit').click(),
  popover: (page: Page) => button(page, 'Pengaturan chart').click(),
  select: (page: Page) => page.getByRole('combobox', { name: 'Bursa' }).click(),
  dialog: (page: Page) => button(page, 'Tinjau order').click(),
  sheet: (page: Page) => button(page, 'Order').click(),
  'question about danger': (page: Page) => button(page, 'Hentikan darurat').click(),
  'info badge': (page: Page) => button(page, 'Info').click(),
} as const;

/**
 * The buttons are named after the variants. Their order matters to the test that compares the list
 * of toasts from first to last.
 */
async function openToasts(page: Page): Promise<void> {
  for (const variant of ['success', 'error', 'info', 'warning']) await button(page, variant).click();
}

for (const [part, open] of Object.entries(OPENED_BY)) {
  test(`an open ${part} has no accessibility faults`, async ({ page }) => {
    await open(page);
    // Comparing with an empty list makes a failure print the faults themselves.
    expect(await faultsInBothThemes(page, '.overlays')).toEqual([]);
  });
}

// Toasts disappear before both themes have been checked.
for (const colorScheme of ['dark', 'light'] as const) {
  test(`toasts have no accessibility faults, ${colorScheme}`, async ({ page }) => {
    await page.emulateMedia({ colorScheme, reducedMotion: 'reduce' });
    await openToasts(page);
    expect(await accessibilityFaults(page, '.overlays')).toEqual([]);
  });
}

test('a dialog keeps the focus and returns it, and the page behind it does not scroll', async ({ page }) => {
  const opener = button(page, 'Tinjau order');
  // Measured before opening and compared at the end. It would differ if the page had scrolled
  // behind the dialog or closing had shifted the layout.
  const place = await opener.boundingBox();
  await opener.focus();
  await page.keyboard.press('Enter');
  await expect(dialog(page, 'Place Long BTCUSDT')).toBeFocused();
  // Counting the focused element inside the dialog, not naming it, lets the number of controls
  // change. Focus that escapes to the page gives 0.
  for (let stop = 0; stop < 5; stop += 1) {
    await page.keyboard.press('Tab');
    await expect(dialog(page, 'Place Long BTCUSDT').locator(':focus')).toHaveCount(1);
  }
  await page.mouse.wheel(0, -300);
  await page.keyboard.press('Escape');
  await expect(dialog(page, 'Place Long BTCUSDT')).toBeHidden();
  await expect(opener).toBeFocused();
  expect(await opener.boundingBox()).toEqual(place);
});

test('a press beside a dialog closes it, unless it began inside', async ({ page }) => {
  await button(page, 'Catatan baru').click();
  const field = dialog(page, 'Catatan baru').getByLabel('Judul');
  // The press begins on the field and ends beside the dialog, as when somebody marks text and
  // overshoots. Browsers then send the click to a common ancestor of both places, so the click
  // alone doesn't tell where the press began.
  await field.hover();
  await page.mouse.down();
  await page.mouse.move(20, 400);
  await page.mouse.up();
  await expect(field).toBeVisible();
  await page.mouse.click(20, 400);
  await expect(field).toBeHidden();
});

test('a press counts from the moment a dialog is ready for it', async ({ page }) => {
  // All of this runs inside the page, because a round trip to the test would miss the first moment
  // of readiness.
  const isReadyStill = await button(page, 'Tinjau order').evaluate(
    (opener: HTMLElement) =>
      new Promise((done) => {
        const watch = new MutationObserver(() => {
          const isReady = () => !document.querySelector('[data-deaf]');
          // The observer also reports the attribute being set, so it goes on waiting while any
          // element still has it.
          if (!isReady()) return;
          watch.disconnect();
          // Pressed in the very callback that sees the attribute go. If the dialog turned deaf
          // again because of it, the check 50 ms later would return false.
          document.querySelector('[role=dialog]')?.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
          setTimeout(() => done(isReady()), 50);
        });
        // Watching has to start before the click, or the change could pass unseen and the promise
        // would never resolve.
        watch.observe(document, { attributeFilter: ['data-deaf'], subtree: true });
        opener.click();
      }),
  );
  expect(isReadyStill).toBe(true);
});

test('a dangerous action needs its word typed exactly, every time', async ({ page }) => {
  const question = dialog(page, 'Hentikan darurat');
  const word = question.getByRole('textbox', { name: 'STOP' });
  const stop = question.getByRole('button', { name: 'Hentikan semua' });
  const answers = page.getByRole('region', { name: 'Dangerous actions' }).getByRole('status');

  await button(page, 'Hentikan darurat').click();
  await expect(word).toBeFocused();
  // The same word in small letters must not unlock the button.
  await page.keyboard.type('stop');
  await expect(stop).toBeDisabled();
  await word.fill('STOP');
  await expect(stop).toBeEnabled();
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();
  // The page adds each answer to this text, so it shows how often a question was answered as well
  // as how. Escape counts as a no.
  await expect(answers).toHaveText('tidak');

  await button(page, 'Hentikan darurat').click();
  // The word from the cancelled attempt must be gone, or the second question would open already
  // unlocked.
  await expect(word).toHaveValue('');
  await word.fill('STOP');
  // A drag from the field to a place beside the dialog must neither close the question nor answer
  // it, which is why the button can still be pressed next.
  await word.hover();
  await page.mouse.down();
  await page.mouse.move(20, 400);
  await page.mouse.up();
  await stop.click();
  await expect(question).toBeHidden();
  await expect(answers).toHaveText('tidak, ya');

  await button(page, 'Hentikan darurat').click();
  await page.goBack();
  await expect(question).toBeHidden();
  await expect(answers).toHaveText('tidak, ya, tidak');
  // Back was used up by the question and has not left the page.
  await expect(page).toHaveURL(PARTS);
});

test('a double click opens a question without answering it', async ({ page, service }) => {
  await page.clock.install();
  const question = dialog(page, 'Tutup posisi');
  const yes = question.getByRole('button', { name: 'Tutup sekarang' });
  const answers = page.getByRole('region', { name: 'Dangerous actions' }).getByRole('status');
  await button(page, 'Tutup posisi').click();
  // The question is opened once just to learn where its yes button will be, then cancelled. That
  // accounts for the first “tidak” in the answers.
  const { x = 0, y = 0 } = (await yes.boundingBox()) ?? {};
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();
  await expect(answers).toHaveText('tidak');

  // From here the page's time stands still between the calls, so the pauses between clicks don't
  // depend on the speed of the machine.
  await page.clock.pauseAt(service.now() + 60_000);
  await button(page, 'Tutup posisi').dblclick();
  // The user may click several more times.
  for (const ms of [100, 450, 450]) {
    await page.clock.runFor(ms);
    await page.mouse.click(x + 5, y + 5);
  }
  // After a quiet second the same button must work. A single “ya” in the answers proves that the
  // earlier clicks were ignored.
  await page.clock.runFor(1000);
  await yes.click();
  await expect(answers).toHaveText('tidak, ya');
});

test('on the smallest phone a question about danger shows all its details', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await button(page, 'Hentikan darurat').click();
  const { x = 0, width = 0 } =
    (await page.getByRole('definition').filter({ hasText: '1000PEPEUSDT' }).boundingBox()) ?? {};
  // Without a box both values would be 0 and the check against 320 would pass for nothing.
  expect(x + width).toBeGreaterThan(0);
  expect(x + width).toBeLessThan(320);
});

test('an info badge shows its explanation inside the window until the page scrolls', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  const badge = button(page, 'Info');
  const explanation = page.getByRole('tooltip');
  await badge.scrollIntoViewIfNeeded();
  // Browsers report scrolling in the next frame.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await badge.click();
  await expect(badge).toHaveAttribute('aria-expanded', 'true');
  await expect(badge).toHaveAccessibleDescription('Stop mengikuti harga.');
  // The badge's explanation ends at 72 + 280 = 352, which leaves 8 pixels to the edge of the 360
  // pixel window.
  await expect.poll(() => explanation.boundingBox()).toMatchObject({ x: 72, width: 280 });
  await page.mouse.wheel(0, 40);
  await expect(explanation).toBeHidden();
  await badge.click();
  // The second press on the badge must close the explanation, not close and reopen it.
  await badge.click();
  await expect(explanation).toBeHidden();
});

// Both ways of closing go through the same two tests, so Escape and Back can't drift apart.
for (const [how, close] of Object.entries({
  Escape: (page: Page) => page.keyboard.press('Escape'),
  Back: (page: Page) => page.goBack(),
})) {
  test(`${how} closes only the topmost of two independent dialogs`, async ({ page, service }) => {
    await page.clock.install();
    await button(page, 'Tinjau order').click();
    // The first dialog has to be ready before the clock is paused, since time that it still waits
    // for would no longer pass.
    await expect(dialog(page, 'Place Long BTCUSDT')).not.toHaveAttribute('data-deaf');
    await page.clock.pauseAt(service.now() + 60_000);
    await button(page, 'Kirim order').click();
    // This press falls beside the new dialog while the page's time stands still, so it comes too
    // early to count. Neither dialog may close.
    await page.mouse.click(20, 400);
    await page.clock.resume();
    await expect(dialog(page, 'Yakin?')).toBeVisible();
    await close(page);
    await expect(dialog(page, 'Yakin?')).toBeHidden();
    // The focus returns one level at a time: first to the button inside the lower dialog, then to
    // the one on the page.
    await expect(button(page, 'Kirim order')).toBeFocused();
    await close(page);
    await expect(dialog(page, 'Place Long BTCUSDT')).toBeHidden();
    await expect(button(page, 'Tinjau order')).toBeFocused();
    // Two uses of Back have removed two dialogs and must not have left the page as well.
    expect(new URL(page.url()).pathname).toBe('/workbench/parts');
  });

  test(`${how} closes a select and leaves the popover around it open`, async ({ page }) => {
    await button(page, 'Pengaturan chart').click();
    await page.getByRole('combobox', { name: 'ATR' }).click();
    await expect(page.getByRole('listbox')).toBeVisible();
    // The select lies inside the popover, so one Escape or one step back must be spent on the list
    // alone.
    await close(page);
    await expect(page.getByRole('listbox')).toBeHidden();
    await expect(dialog(page, 'Pengaturan chart')).toBeVisible();
    await close(page);
    await expect(dialog(page, 'Pengaturan chart')).toBeHidden();
  });
}

for (const [key, what] of [
  ['F8', 'the window'],
  ['F9', 'the screen'],
] as const) {
  test(`a menu opens beside its button in a part of the page that fills ${what}`, async ({ page }) => {
    const opener = button(page, 'Alat chart');
    await page.keyboard.press(key);
    // The button's arrival near the top shows that the part now fills its space. Opening the menu
    // earlier would place it by the old position.
    await expect.poll(async () => (await opener.boundingBox())?.y).toBeLessThan(100);
    await opener.click();
    await expect(page.getByRole('menuitem', { name: 'Garis tren' })).toBeInViewport();
    // Both boxes are measured again in each attempt, because one fresh and one stale position
    // would not fit together while things still move.
    await expect(async () => {
      const [of, menu] = [await opener.boundingBox(), await page.getByRole('menu').boundingBox()];
      // Zero digits allow a difference of less than half a pixel, as positions may be fractions.
      expect(menu?.x).toBeCloseTo(of?.x ?? 0, 0);
      expect((menu?.y ?? 0) - (of?.y ?? 0)).toBeLessThan(40);
    }).toPass({ timeout: 20_000 });
    // A locator that finds several elements would throw here, so this also requires the menu to
    // have a single item.
    await page.getByRole('menuitem').click();
  });

  test(`an open dialog moves along when a part of the page fills ${what}, and keeps its text`, async ({ page }) => {
    // Elements with `aria-live` stay audible behind a dialog, so everything around them is hidden one by one.
    await page.getByRole('heading', { name: 'Plate' }).evaluate((part) => part.setAttribute('aria-live', 'polite'));
    await button(page, 'Catatan baru').click();
    const field = dialog(page, 'Catatan baru').getByLabel('Judul');
    await field.pressSequentially('stop di bawah');
    // The same key fills the space and gives it back. The dialog must be inside the stage after
    // the first press and outside after the second.
    for (const isInside of [true, false]) {
      await page.keyboard.press(key);
      await expect(page.locator('.overlay-stage').getByRole('dialog')).toHaveCount(isInside ? 1 : 0);
      await expect(field).toBeFocused();
      // Typed without clicking the field again. One mark in each round gives the two at the end,
      // so the move lost neither text nor focus.
      await page.keyboard.type('!');
    }
    await expect(field).toHaveValue('stop di bawah!!');
    // Lookup by role skips what is hidden from assistive technology, so 0 means that the page
    // behind the dialog is hidden, not that the button is gone.
    await expect(button(page, 'Alat chart')).toHaveCount(0);
    await page.keyboard.press('Enter');
    await expect(field).toBeHidden();
    await expect(button(page, 'Alat chart')).toHaveCount(1);
  });
}

test('a menu can be used by keyboard', async ({ page }) => {
  await button(page, 'Bybit').focus();
  await page.keyboard.press('ArrowDown');
  await expect(page.getByRole('menuitemcheckbox', { name: 'Bybit' })).toBeFocused();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('menu')).toBeHidden();
  // The button bears the name of the chosen exchange. The focus must come back to it although its
  // name has changed.
  await expect(button(page, 'OKX')).toBeFocused();
});

test('another menu opens with one press and closes the first one', async ({ page }) => {
  await button(page, 'Bybit').click();
  await button(page, 'Notifikasi').click();
  await expect(page.getByRole('menuitem', { name: 'Unduh CSV' })).toBeVisible();
  await expect(page.getByRole('menu')).toHaveCount(1);
});

for (const part of ['menu', 'popover', 'select', 'info badge'] as const) {
  test(`the press that closes an open ${part} does nothing else, and the next one counts`, async ({ page }) => {
    const below = button(page, 'Tinjau order');
    await OPENED_BY[part](page);
    await expect(page.locator('.floating')).toBeVisible();
    // The same button is pressed twice without moving. The first press may only close the open
    // part, so the dialog must appear after the second one.
    await below.click();
    await expect(page.locator('.floating')).toBeHidden();
    await expect(dialog(page, 'Place Long BTCUSDT')).toBeHidden();
    await below.click();
    await expect(dialog(page, 'Place Long BTCUSDT')).toBeVisible();
  });
}

test('toasts are announced by urgency, expire on their own and leave a dialog open', async ({ page, service }) => {
  await page.clock.install();
  await page.clock.pauseAt(service.now() + 60_000);
  const region = page.getByRole('status', { name: 'Notifikasi' });
  // Screen readers announce changes in a live region that they already know, so the region has to
  // exist before the first toast.
  await expect(region, 'or its first message is heard by nobody').toBeAttached();
  await openToasts(page);
  const toasts = region.locator('> *');
  // A list of patterns checks the number and the order of the toasts, not just their texts.
  await expect(toasts).toHaveText([/Order dibatalkan/, /ORDER GAGAL/, /Versi 2.4/, /Koneksi terputus/]);
  // Keeps the toast that is an alert as well. The later check for a single text fails if a second
  // toast becomes urgent.
  const urgent = toasts.and(page.getByRole('alert'));
  await expect(urgent).toContainText('ORDER GAGAL');
  // Four seconds of the page's time are enough for the success toast to go. The urgent one must
  // still be there to be closed by hand below.
  await page.clock.runFor(4000);
  await expect(page.getByText('Order dibatalkan')).toBeHidden();
  await page.clock.resume();

  await button(page, 'Tinjau order').click();
  // The toast lies outside the dialog, and a press there would normally close it.
  await urgent.getByRole('button').click();
  await expect(urgent).toBeHidden();
  await expect(dialog(page, 'Place Long BTCUSDT')).toBeVisible();
});

test('on a phone a toast covers neither a dialog nor a sheet', async ({ page }) => {
  await page.setViewportSize(PHONE);
  await button(page, 'error').click();
  const toast = page.getByRole('alert').filter({ hasText: 'ORDER GAGAL' });
  // The gap from the lower edge of the toast to the upper edge of the part: a toast at 16 that is
  // 60 high above a dialog at 200 leaves 124. While either box is missing, `NaN` fails the
  // comparison and the poll goes on.
  const spaceAbove = async (part: Locator) => {
    const [above, below] = [await toast.boundingBox(), await part.boundingBox()];
    return above && below ? below.y - above.y - above.height : Number.NaN;
  };
  for (const [opener, part] of [
    ['Tinjau order', '.dialog'],
    ['Order', '.sheet'],
  ] as const) {
    await button(page, opener).click();
    // Until this attribute is gone, the part may still stand where its opening movement begins.
    await expect(page.locator(part)).not.toHaveAttribute('data-starting-style');
    await expect.poll(() => spaceAbove(page.locator(part))).toBeGreaterThan(0);
    await expect(toast).toBeInViewport({ ratio: 1 });
    await page.keyboard.press('Escape');
    await expect(page.locator(part)).toBeHidden();
  }
});

test('a dialog stays above the keyboard of a phone', async ({ page }) => {
  await page.setViewportSize(PHONE);
  await button(page, 'Catatan baru').click();
  const note = dialog(page, 'Catatan baru');
  const lowest = async () => {
    const { y = 0, height = 0 } = (await note.boundingBox()) ?? {};
    return y + height;
  };
  // The test browser has no screen keyboard, so the visible height is overridden and a resize is
  // reported, as a phone would. A keyboard of 500 leaves 844 - 500 = 344 pixels.
  const showKeyboard = (height: number) =>
    page.evaluate((left) => {
      Object.defineProperty(window.visualViewport, 'height', { value: left, configurable: true });
      window.visualViewport?.dispatchEvent(new Event('resize'));
    }, PHONE.height - height);
  await note.getByRole('textbox').last().focus();
  await showKeyboard(500);
  expect(await lowest()).toBeLessThanOrEqual(344);
  await expect(note.getByRole('textbox').last()).toBeInViewport({ ratio: 1 });
  await showKeyboard(0);
  // The dialog must come down again once the keyboard is gone, not stay in the upper part of the
  // screen.
  expect(await lowest()).toBeGreaterThan(700);
});

test('on a phone a popover is a sheet that can be pulled down to close', async ({ page }) => {
  await page.setViewportSize(PHONE);
  await button(page, 'Pengaturan chart').click();
  const sheet = dialog(page, 'Pengaturan chart');
  const head = sheet.getByRole('heading');
  // The sheet has to have finished sliding in, or the resting place measured next would be too
  // low.
  await expect(sheet).toHaveCSS('translate', '0px');
  const top = async () => (await sheet.boundingBox())?.y ?? 0;
  const rest = await top();

  const pull = async (distance: number) => {
    await head.hover();
    await page.mouse.down();
    // Positions are absolute, so the pull is counted from a point 20 pixels below the sheet's
    // upper edge. The steps in between make it a drag, not a jump.
    await page.mouse.move(100, rest + 20 + distance, { steps: 5 });
    await page.mouse.up();
  };
  // A short pull does not close it, however quick it is.
  await pull(90);
  // The sheet follows the pointer and has to return to exactly where it was before the second,
  // longer pull.
  await expect.poll(top).toBe(rest);
  await pull(150);
  await expect(sheet).toBeHidden();
});

test('a title is shown in the look of the application, by pointer and by keyboard', async ({ page }) => {
  const bell = button(page, 'Notifikasi').last();
  const tooltip = page.locator('.tooltip');
  await bell.hover();
  await expect(tooltip).toHaveText('Notifikasi');
  // While the page's own tooltip is shown, the attribute is taken away, or the browser would add a
  // second one. It must come back afterwards.
  await expect(bell).not.toHaveAttribute('title');
  await page.mouse.move(0, 0);
  await expect(tooltip).toBeHidden();
  await expect(bell).toHaveAttribute('title', 'Notifikasi');

  await button(page, 'Bybit').focus();
  // Focus set by a script may not count as keyboard use, so the last step to the button is a real
  // key press.
  await page.keyboard.press('Tab');
  await expect(tooltip).toHaveText('Notifikasi');
  await page.keyboard.press('Escape');
  await expect(tooltip).toBeHidden();
});

test('a disabled button says why, by pointer, finger and keyboard', async ({ browser, page, service }) => {
  const why = 'Isi stop loss dulu';
  const off = button(page, 'Pasang order');
  await expect(off).toBeDisabled();
  await expect(off).toHaveAccessibleDescription(why);
  await off.hover();
  await expect(page.locator('.tooltip')).toHaveText(why);
  await page.mouse.move(0, 0);
  await expect(page.locator('.tooltip')).toBeHidden();
  await page.getByRole('button', { name: 'Market Long BTCUSDT' }).focus();
  // Tab skips a natively disabled button, so this one must stay reachable to be able to give its
  // reason.
  await page.keyboard.press('Tab');
  await expect(page.locator('.tooltip')).toHaveText(why);

  // Touch is fixed when a context is created, so the finger needs a page of its own, with the
  // address and window size passed again.
  const phone = await browser.newPage({ baseURL: service.origin, viewport: PHONE, hasTouch: true });
  await phone.goto(PARTS);
  // Without `force`, Playwright would wait for the button to become enabled and run into the
  // timeout.
  await button(phone, 'Pasang order').tap({ force: true });
  await expect(phone.locator('.tooltip')).toHaveText(why);
  await phone.close();
});
