/*
 * Plays a newcomer's whole path in the Indonesian interface: registration, the confirmation link,
 * an exchange key, a risk profile, and a first market order. `play` runs these stages in order,
 * since each one relies on the account state left by the one before. At the end it compares the
 * order sent with the resulting position, to show that the chosen profile governs leverage and
 * risk. The same path runs with a mouse and by touch, with only the way of pressing exchanged.
 */
import type { Locator, Page } from '@playwright/test';
import { callAs, expect, restHand, type Service, test } from '#tests/fixtures';
import { dashboard } from '#tests/signingIn';

const EMAIL = 'ann@corvane.test';
const PAIR = 'BTCUSDT';

/**
 * Every stage takes this as a parameter, so clicks and taps share one script.
 */
type Press = (target: Locator) => Promise<void>;

const steps = (page: Page) => page.getByRole('dialog', { name: 'Langkah pertama' });
const button = (inside: Page | Locator, name: string | RegExp) => inside.getByRole('button', { name });
const panel = (page: Page) => page.getByRole('region', { name: 'Panel order' });

async function register(page: Page, service: Service, press: Press): Promise<void> {
  await page.goto('/login');
  await press(page.getByRole('tab', { name: 'Daftar' }));
  await page.getByLabel('Email').fill(EMAIL);
  // Labels match by substring unless `exact` is set, and `Ulangi kata sandi` contains this one
  // too.
  await page.getByLabel('Kata sandi', { exact: true }).fill('a long password');
  await page.getByLabel('Ulangi kata sandi').fill('a long password');
  await press(button(page, 'Daftar dan masuk'));
  await expect(steps(page)).toBeVisible();
  // The link exists only once the registration has sent its mail, so it cannot be fetched earlier.
  await page.goto(service.mailedLink(EMAIL));
  await expect(page.getByText('Email kamu sudah terverifikasi.')).toBeVisible();
}

/**
 * Tries a refused key, a demo key in live mode and finally a valid one. Each answer is awaited
 * before the next key is typed, which also shows that the form can be used again after an error.
 */
async function connect(page: Page, press: Press): Promise<void> {
  const type = async (key: string) => {
    await steps(page).getByLabel('API key', { exact: true }).fill(key);
    await steps(page).getByLabel('API secret').fill('top secret');
    await press(button(steps(page), 'Simpan dan periksa key'));
  };
  await press(steps(page).getByRole('radio', { name: 'Bybit' }));
  await type('bad-key-1');
  await expect(steps(page).getByRole('alert')).toContainText('Bybit menolak API key ini.');
  await type('demo-key-1');
  await expect(steps(page).getByRole('alert')).toContainText('Key valid pada mode demo, bukan live.');
  await type('good-key-1');
  await expect(steps(page)).toContainText('API key Bybit LIVE tersimpan');
}

async function order(page: Page, press: Press): Promise<unknown> {
  await press(panel(page).getByRole('combobox', { name: 'Cara stop loss ditentukan' }));
  await press(page.getByRole('option', { name: 'ATR 1.0×' }));
  await press(panel(page).getByRole('switch'));
  await press(button(panel(page), `Market Long ${PAIR}`).first());
  // Listening starts before the press and is awaited only later. If it started after the press,
  // the request could already have gone out unnoticed.
  const sent = page.waitForRequest('**/trade/place');
  await press(button(page.getByRole('dialog', { name: /^Place Long/ }), /^Kirim order/));
  await expect(button(page.getByRole('row', { name: /^BTC ▲ LONG/ }), /^Ubah/).first()).toBeVisible();
  return (await sent).postDataJSON();
}

/** Plays from the sign-in page to the first position, which must have the chosen risk and leverage. */
async function play(page: Page, service: Service, press: Press): Promise<void> {
  // The button changes its label on the way, so either wording is accepted.
  const next = () => press(button(steps(page), /^(Lanjut|Selesaikan)$/));
  await register(page, service, press);
  await next();
  await connect(page, press);
  await next();
  await press(steps(page).getByRole('radio', { name: /Conservative/ }));
  await next();
  await expect(steps(page)).toContainText('Mau mulai dengan apa?');

  // Progress has to survive a reload, which must return to the question that was open and not to
  // the first step.
  await page.reload();
  await expect(steps(page)).toContainText('Mau mulai dengan apa?');
  await press(steps(page).getByRole('radio', { name: /Saya lihat-lihat dulu/ }));
  await next();
  for (const chosen of ['Bybit', 'Conservative', 'Saya lihat-lihat dulu'])
    await expect(steps(page)).toContainText(chosen);
  // The button appears where the last one was pressed.
  await restHand(page);
  await press(button(steps(page), 'Buka Dashboard'));
  await expect(steps(page)).toBeHidden();
  await expect(dashboard(page)).toBeVisible();

  await press(page.locator('[data-tab="Trade"]:visible').first());
  // Equity is read before the order, as the open position would change it.
  const equity = Number((await callAs(page, 'GET /profile/equity-summary')).equity_usd);
  const { leverage, qty, sl_price } = Object(await order(page, press));
  expect(Number(leverage)).toBe(5);
  const [{ entry_price }] = await callAs(page, 'GET /positions');
  // The loss at the stop as a share of equity. With 10,000 in equity, a quantity of 0.05, an entry
  // at 60,000 and a stop at 59,000, the loss is 50, or 0.5 percent.
  const percent = (100 * Number(qty) * (Number(entry_price) - Number(sl_price))) / equity;
  // One decimal of precision accepts a difference below 0.05, so the risk may lie between 0.45 and
  // 0.55 percent.
  expect(percent, 'but for what the price has moved since').toBeCloseTo(0.5, 1);
}

test('a newcomer’s first five minutes', async ({ page, service }) => {
  await play(page, service, (target) => target.click());
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  test('a newcomer’s first five minutes by thumb', async ({ page, service }) => {
    await play(page, service, (target) => target.tap());
  });
});
