/*
 * Plays the life of a bot in a real browser and checks that the list, the bot's own page, the hub
 * and the first page agree about it. The tests about figures sign in, delete the trader's bots,
 * pin the price in the browser, deploy through the service and then move the price step by step.
 * The order matters: totals match one bot only when no other is left, and pages must load after
 * the price is pinned. Later tests count the requests that a double click sends, follow the
 * keyboard focus, and measure the layout on a phone.
 */
import type { Locator, Page } from '@playwright/test';
import type { GridDeployRequest } from '#records/gridBots';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { addStyle, callAs, expect, restHand, type Service, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';
import { sentTo } from '#tests/tradePage';
import { priceJump } from './priceJump';

const PAIR = 'DOTUSDT';

/**
 * The range is centred on 15, the price that deployGrid sets before it deploys. The breaker needs
 * a spread of its own, since a new object here would otherwise drop its other usual settings.
 */
const grid: GridDeployRequest = {
  ...USUAL_GRID,
  pair: PAIR,
  range_low: '10',
  range_high: '20',
  breaker: { ...USUAL_GRID.breaker, max_dd_pct: '10', max_dd_action: 'pause' },
};

/** Deletes all bots that the trader has, so that every total is about the bot under test. */
async function endAll(page: Page): Promise<void> {
  for (const kind of ['grid', 'dca']) {
    const { items } = await callAs(page, `GET /${kind}`);
    for (const { id } of items) await callAs(page, `DELETE /${kind}/${id}`);
  }
}

/**
 * Undefined when there is no grid bot. The name holds only after endAll and a single deploy; with
 * more bots this returns whichever comes first.
 */
async function onlyBot(page: Page) {
  const { items } = await callAs(page, 'GET /grid');
  return items[0];
}

/** Value below a label. */
const figure = (place: Locator, label: string) =>
  place.locator('.stat', { has: place.page().getByText(label, { exact: true }) }).locator('.v');

/**
 * Relies on the confirming button being the last one in the dialog. That holds for the questions
 * about a single bot; the group pause below has to pick its button by name.
 */
const yes = (page: Page) => page.getByRole('dialog').getByRole('button').last();

/**
 * Returns a function that sets the price. The market moves on in small steps, so all pages get this exact price
 * instead.
 */
async function holdPrice(page: Page, service: Service) {
  // The route handler reads this variable at each request, so one handler serves all later prices.
  // Until the returned function is first called, pages would get a price of 0, so callers set one
  // at once.
  let price = 0;
  await page.route('**/markets/all-tickers*', async (route) => {
    const answer = await (await route.fetch()).json();
    answer.tickers[PAIR].last_price = String(price);
    await route.fulfill({ json: answer });
  });
  return (to: number): Promise<void> => {
    // Set before the service is told, so that a page that asks during the jump already gets the
    // new price.
    price = to;
    return service.control(...priceJump(PAIR, price));
  };
}

/** Checks that every place that shows the only bot agrees on its figures, and returns them. */
async function compareAll(page: Page) {
  await page.goto('/?tab=Bots&bview=earn-grid');
  const tile = page.locator('.bot-tile');
  // The tile shows its range once the price has loaded. Until then its profit is the service's last one.
  await expect(tile.getByRole('img', { name: /in a range/ })).toBeVisible();
  // Reads the text once, without retrying, which is why the tile must have its price first. The
  // toHaveText checks further down do retry, so the other screens may still be loading when those
  // start.
  const read = (label: string) => figure(tile, label).innerText();
  const figures = {
    status: await tile.locator('.status-chip').innerText(),
    capital: await read('Capital'),
    realized: await read('Realised'),
    trades: await read('Trades'),
  };
  // Left out of the returned figures because they follow the price. The first test compares two
  // results with toEqual although the price has gone from 13.8 to 13 in between.
  const [unrealized, net] = [await read('Unrealised'), await read('Net')];

  await page.getByRole('button', { name: `Detail ${PAIR}` }).click();
  const own = page.locator('.bot-page');
  await expect(own.locator('.status-chip')).toHaveText(figures.status);
  await expect(figure(own, 'Realised')).toHaveText(figures.realized);
  await expect(figure(own, 'Unrealised (net)')).toHaveText(unrealized);
  await expect(figure(own, 'Net %')).toHaveText(net);
  await expect(figure(own, 'Fills')).toHaveText(figures.trades);
  const total = await figure(own, 'Total PnL').innerText();

  await page.goto('/?tab=Bots');
  const hub = page.locator('.bots-hub');
  await expect(figure(hub, 'Total deployed')).toHaveText(figures.capital);
  await expect(figure(hub, 'Aggregate PnL')).toHaveText(total);

  await page.goto('/');
  const card = page.locator('.dash-bot');
  await expect(card.locator('.result')).toContainText(total);
  await expect(card.locator('.result')).toContainText(net);
  await expect(card).toContainText(`${figures.trades} fills`);

  // The service's own text is the final reference: '12.34' must be shown as '+$12.34'. The plus
  // sign is fixed, so callers need a bot that has not realised a loss.
  const { realized_pnl_usd: booked } = await onlyBot(page);
  expect(figures.realized).toBe(`+$${booked}`);
  return figures;
}

/**
 * Deploys a grid bot that waits for its activation, as the trader's only one. Returns a function that sets the price.
 */
async function deployGrid(page: Page, service: Service, change: Partial<GridDeployRequest> = {}) {
  await signIn(page, 'trader', { language: 'en' });
  await endAll(page);
  const movePrice = await holdPrice(page, service);
  await movePrice(15);
  // The change is spread last and wins, but only at the top level: a breaker in it would replace
  // the whole breaker of the usual grid.
  await callAs(page, 'POST /grid/deploy', { ...grid, ...change });
  return movePrice;
}

test('from start to end, a grid bot has the same figures everywhere', async ({ page, service }) => {
  const movePrice = await deployGrid(page, service);
  await page.goto('/?tab=Bots&bview=earn-grid');
  await page.getByRole('button', { name: `Activate ${PAIR}` }).click();
  await yes(page).click();
  await expect(page.getByRole('button', { name: `Pause ${PAIR}` })).toBeVisible();
  for (const to of [12.5, 14.8, 13.8]) await movePrice(to);
  const traded = await compareAll(page);
  expect(traded).toMatchObject({ status: 'RUNNING', capital: '$1,000' });
  expect(Number(traded.trades)).toBeGreaterThan(5);

  await page.goto('/?tab=Bots&bview=earn-grid');
  await page.getByRole('button', { name: `Pause ${PAIR}` }).click();
  await expect(page.locator('.bot-tile')).toContainText('PAUSED');
  // 13 lies inside the range, yet a paused bot must not trade there: capital, realised profit and
  // number of trades have to stay exactly as they were.
  await movePrice(13);
  expect(await compareAll(page)).toEqual({ ...traded, status: 'PAUSED' });

  await page.goto('/?tab=Bots&bview=earn-grid');
  await page.getByRole('button', { name: `Resume ${PAIR}` }).click();
  await expect(page.locator('.bot-tile')).toContainText('RUNNING');

  await page.getByRole('button', { name: `Detail ${PAIR}` }).click();
  await page.getByRole('tab', { name: 'Configuration' }).click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await yes(page).click();
  await expect(page.getByText(/^Bot deleted/)).toBeVisible();
  await expect(page.locator('.bot-tile')).toHaveCount(0);
  await page.goto('/?tab=Bots');
  await expect(figure(page.locator('.bots-hub'), 'Active bots')).toHaveText('0 / 0');
  await page.goto('/');
  await expect(page.locator('.active-bots')).toContainText('No active bots');
});

test('a bot halted by its circuit breaker has the same figures everywhere, and can be resumed', async ({
  page,
  service,
}) => {
  const movePrice = await deployGrid(page, service);
  const { id } = await onlyBot(page);
  await callAs(page, `PATCH /grid/${id}/activate`);
  // The first two steps are those of the first test. The last one goes down to 10.5, still inside
  // the range, where the loss trips the drawdown breaker, whose action is to pause.
  for (const to of [12.5, 14.8, 10.5]) await movePrice(to);
  const halted = await compareAll(page);
  expect(halted).toMatchObject({ status: 'PAUSED' });

  await page.goto('/?tab=Bots');
  await page.getByRole('button', { name: 'Review Halted bots' }).click();
  await expect(figure(page.locator('.halted-bots'), 'Realised')).toHaveText(halted.realized);
  await page.getByRole('button', { name: `Resume ${PAIR}` }).click();
  await yes(page).click();
  await expect(page.locator('.halted-bots li')).toHaveCount(0);
  expect(await compareAll(page)).toMatchObject({ status: 'RUNNING' });
});

test('the page of a grid that can be liquidated before its last order shows all its figures', async ({
  page,
  service,
}) => {
  await page.setViewportSize({ width: 1280, height: 900 });
  const movePrice = await deployGrid(page, service, { leverage: 5 });
  const { id } = await onlyBot(page);
  await callAs(page, `PATCH /grid/${id}/activate`);
  await movePrice(14.8);
  await page.goto('/?tab=Bots&bview=earn-grid');
  await page.getByRole('button', { name: `Detail ${PAIR}` }).click();
  await expect(page.getByText(/after \d of 10 levels/)).toBeVisible();
  // evaluateAll takes the rows that exist at this moment and does not wait, so the text above must
  // be visible first. The right edges count from the left of the viewport, which is 1280 pixels
  // wide.
  const ends = await page
    .locator('.risk-row')
    .evaluateAll((rows) => rows.map((row) => row.getBoundingClientRect().right));
  expect(Math.max(...ends)).toBeLessThan(1280);
});

test('a DCA bot with closed deals shows the same figures of the open one everywhere', async ({ page, service }) => {
  await signIn(page, 'trader', { language: 'en' });
  await endAll(page);
  const movePrice = await holdPrice(page, service);
  await movePrice(15);
  await callAs(page, 'POST /dca/deploy', { ...USUAL_DCA, pair: PAIR, leverage: 3 });
  const [{ id }] = (await callAs(page, 'GET /dca')).items;
  await callAs(page, `PATCH /dca/${id}/activate`);
  for (const to of [15.3, 15.6, 15.4]) await movePrice(to);
  const [{ realized_pnl_usd: booked }] = (await callAs(page, 'GET /dca')).items;
  // Makes sure that a deal was closed with a profit. Otherwise the comparison of realised and open
  // results below would have nothing to tell apart.
  expect(Number(booked)).toBeGreaterThan(0);

  await page.goto('/?tab=Bots&bview=earn-dca');
  const tile = page.locator('.bot-tile');
  await expect(tile).toContainText('Market');
  const list = page.locator('main');
  const realized = await figure(list, 'Realised PnL').innerText();
  const unrealized = await figure(list, 'Unrealised PnL').innerText();
  const invested = await figure(list, 'Capital invested').innerText();
  expect(realized).toBe(`+$${Number(booked).toFixed(2)}`);
  await expect(tile).toContainText(unrealized);
  await expect(tile).toContainText(invested);

  await page.getByRole('button', { name: `Detail ${PAIR}` }).click();
  const own = page.locator('.bot-page');
  await expect(figure(own, 'Invested')).toHaveText(invested);
  await expect(figure(own, 'Realised')).toHaveText(realized);
  await expect(figure(own, 'Unrealised (net)')).toHaveText(unrealized);
  // A loss is written here with a typographic minus sign, but the card on the first page is
  // expected to have a plain hyphen in its percentage. The unrealised amount is compared with its
  // sign unchanged.
  const net = (await figure(own, 'Net %').innerText()).replace('−', '-');

  await page.goto('/?tab=Bots');
  const hub = page.locator('.bots-hub');
  await expect(figure(hub, 'Total deployed')).toHaveText(invested);
  // Turns a shown amount into a number: '−$1,234.50' becomes '-1234.50' and then -1234.5. The
  // hub's total can thus be compared with a sum of two shown amounts, with a tolerance of 0.05 for
  // their rounding.
  const amount = (text: string) => Number(text.replace('−', '-').replace(/[+$,]/g, ''));
  // Before the price has loaded, the hub shows the service's last figure.
  await expect
    .poll(async () => amount(await figure(hub, 'Aggregate PnL').innerText()))
    .toBeCloseTo(amount(realized) + amount(unrealized), 1);

  await page.goto('/');
  const card = page.locator('.dash-bot');
  for (const text of [unrealized, net]) await expect(card).toContainText(text);
  // From '$333.40 deployed' this takes '333.40', which is rounded to 333 for the comparison with
  // the list. Without a match the empty text counts as 0.
  const deployed = (await card.innerText()).match(/\$([\d.,]+) deployed/)?.[1] ?? '';
  expect(Math.round(amount(deployed))).toBe(amount(invested));
});

test('a double click buys, closes, pauses and deletes only once', async ({ page, service }) => {
  await signIn(page, 'trader', { language: 'en' });
  await callAs(page, 'POST /dca/deploy', {
    ...USUAL_DCA,
    pair: PAIR,
    schedule_mode: 'manual',
    first_buy_mode: 'scheduled',
  });
  const bots = async () => (await callAs(page, 'GET /dca')).items;
  // The trader's other bots are not deleted in this test, so the bot is found by its pair, and its
  // deletion is proved by a list that is shorter by exactly one.
  const before: readonly { readonly id: string; readonly pair: string }[] = await bots();
  const id = before.find(({ pair }) => pair === PAIR)?.id;
  const sent = async (path: string) => (await sentTo(service, new RegExp(`^/dca/${path}`))).length;

  await page.goto('/?tab=Bots&bview=earn-dca');
  await page.getByRole('button', { name: `Activate ${PAIR}` }).dblclick();
  await yes(page).dblclick();
  await expect(page.getByRole('button', { name: `Pause ${PAIR}` })).toBeVisible();
  expect(await sent(`${id}/activate`)).toBe(1);

  await page.getByRole('button', { name: `Detail ${PAIR}` }).click();
  // The only order that is sent without a question.
  await page.getByRole('button', { name: 'Buy now' }).dblclick();
  await expect(page.getByText('Manual buy executed.')).toBeVisible();
  await restHand(page);
  expect(await sent(`${id}/manual-buy`)).toBe(1);

  await page.getByRole('button', { name: 'Stop & Sell' }).first().dblclick();
  await yes(page).dblclick();
  await expect(page.getByRole('button', { name: `Activate ${PAIR}` })).toBeVisible();
  expect(await sent(`${id}/stop-close`)).toBe(1);

  await page.getByRole('button', { name: 'Pause all BUY' }).dblclick();
  // By name: until the bots are counted, Cancel is the last button.
  await page.getByRole('dialog').getByRole('button', { name: 'Yes, pause the group' }).dblclick();
  await expect(page.getByRole('dialog')).toContainText('Done 1');
  await restHand(page);
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().click();
  expect(await sent('group/pause')).toBe(1);

  await page.getByRole('button', { name: new RegExp(`^Delete.*${PAIR}`) }).dblclick();
  await yes(page).dblclick();
  await expect.poll(async () => (await bots()).length).toBe(before.length - 1);
  await restHand(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The end mark in the pattern keeps out the earlier requests for the same bot, such as its
  // activation and its manual buy, whose paths go on after the id.
  expect(await sent(`${id}$`)).toBe(1);
});

test('stopping a bot by keyboard leads to the heading of its list, also while the question still fades out', async ({
  page,
}) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Bots&bview=earn-grid');
  // Stretches the fade of the dialog to two seconds, so that the first look at the focus can
  // happen while the dialog is still there.
  await addStyle(page, ':root { --m-slow: 2s }');
  await page.getByRole('button', { name: 'Detail ETCUSDT' }).click();
  await page.getByRole('button', { name: 'Stop & Close' }).press('Enter');
  // A trial click only waits until the button could be clicked and does not click it. The key
  // press after it therefore meets a question that is ready.
  await yes(page).click({ trial: true });
  await yes(page).press('Enter');
  const heading = page.getByRole('heading', { name: 'Grid bots' });
  await expect(heading).toBeFocused();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Checked a second time because the removal of the dialog could still take the focus away from
  // the heading.
  await expect(heading).toBeFocused();
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('lists and pages fit, have large enough touch targets, and pass accessibility checks in both themes', async ({
    page,
  }) => {
    await signIn(page, 'trader', { language: 'id' });
    const check = async (part: string) => {
      await expect(page.locator(part).first()).toBeVisible();
      // The scroll width is never below the width of the viewport, so exactly 390 means that
      // nothing sticks out sideways.
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
      expect(await tooSmallForFingers(page, 'main')).toEqual([]);
      for (const colorScheme of ['dark', 'light'] as const) {
        // Colours differ between the themes, so each gets its own run. Reduced motion is requested
        // so that pages that respect it are not examined halfway through a transition.
        await page.emulateMedia({ colorScheme, reducedMotion: 'reduce' });
        expect(await accessibilityFaults(page, 'main')).toEqual([]);
      }
    };
    await page.goto('/?tab=Bots');
    await check('.area');
    await page.goto('/?tab=Bots&bview=earn-rem');
    await check('.halted-bots li');
    await page.goto('/?tab=Bots&bview=earn-lab');
    await page.getByRole('tab', { name: 'Riwayat' }).click();
    await expect(page.getByText('→ kini')).toBeVisible();
    expect(await tooSmallForFingers(page, '.paper-history table')).toEqual([]);
    for (const kind of ['grid', 'dca']) {
      await page.goto(`/?tab=Bots&bview=earn-${kind}`);
      await check('.bot-tile');
      await page
        .getByRole('button', { name: /^Detail/ })
        .first()
        .click();
      await check('.overview canvas');
    }
  });
});
