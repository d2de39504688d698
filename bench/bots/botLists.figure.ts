/*
 * Measures the bot lists with 200 bots, for grid and DCA bots alike: opening the list and one
 * bot's page, taking in a poll, and scrolling. The tests sign in first and then replace the
 * service's list answer with many copies, because the copies are made from the signed-in trader's
 * own bots. Apart from that setup the tests share no state, and the times are printed rather than
 * asserted.
 */
import type { Page } from '@playwright/test';
import { longestTask } from '#bench/longestTask';
import { median } from '#bench/median';
import { openPart } from '#bench/openPart';
import { scrollThrough } from '#bench/trade/scrollThrough';
import { COINS } from '#service/prices/coins';
import { callAs, expect, type Service, signIn, test } from '#tests/fixtures';

const BOTS = 200;
const ROUNDS = 5;
const OPEN_GOAL_MS = 150;
const POLL_GOAL_MS = 16;
/** Results are multiplied by this, to stand for a slower processor than the measuring one. */
const TIMES_SLOWER = 4;

type Kind = 'grid' | 'dca';

/** Makes the service answer with copies of the trader's own bots, each on another pair. */
async function answerMany(page: Page, service: Service, kind: Kind): Promise<void> {
  const { items } = await callAs(page, `GET /${kind}`);
  // The trader's bots are reused in turn: with 3 of them, copy 4 takes after bot 1. Each copy gets
  // its own id and pair, so the list holds no duplicates. `openList` expects exactly `BOTS` tiles,
  // so `COINS` must have at least that many entries.
  const many = COINS.slice(0, BOTS).map(([base], at) => ({
    ...items[at % items.length],
    id: `${kind}-${at}`,
    pair: `${base}USDT`,
  }));
  const answer = { status: 200, body: { items: many }, times: 1000 };
  await service.control({ do: 'answer', method: 'GET', path: `/${kind}`, ...answer });
}

async function openList(page: Page, kind: Kind): Promise<void> {
  await page.goto(`/?tab=Bots&bview=earn-${kind}`);
  await page.locator('.chip').first().click();
  await expect(page.locator('.tiles > li')).toHaveCount(BOTS);
}

async function timeOpening(page: Page, kind: Kind) {
  // A full navigation discards the list and the page opened in the round before, so every round
  // starts from the same view.
  await page.goto('/?tab=Bots');
  // Lets the page come to rest, so that work left from loading isn't counted with the click.
  await page.waitForTimeout(2500);
  const area = page.getByRole('button', { name: kind === 'grid' ? 'Open Grid bots' : 'Open DCA bots' });
  const list = await openPart(page, area, '.bot-tile');
  await page.waitForTimeout(1500);
  const detail = page.locator('.bot-tile .btn', { hasText: 'Detail' }).first();
  const one = await openPart(page, detail, '.kpis');
  return { list: list.workMs, one: one.workMs };
}

for (const kind of ['grid', 'dca'] as const) {
  test(`the list of ${BOTS} ${kind} bots and the page of one open`, async ({ page, service }) => {
    await signIn(page, 'trader', { language: 'en' });
    await answerMany(page, service, kind);
    // The first round brings the code into the browser's cache and is not counted.
    await timeOpening(page, kind);
    const lists: number[] = [];
    const pages: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      const { list, one } = await timeOpening(page, kind);
      lists.push(list * TIMES_SLOWER);
      pages.push(one * TIMES_SLOWER);
    }
    console.log(
      `on a processor ${TIMES_SLOWER} times slower, from the click until painted: the list of ${BOTS} ${kind} bots ` +
        `${median(lists).toFixed(0)} ms, the page of one ${median(pages).toFixed(0)} ms (goal ${OPEN_GOAL_MS} ms)`,
    );
  });

  test(`a poll of ${BOTS} ${kind} bots`, async ({ page, service }) => {
    await signIn(page, 'trader', { language: 'en' });
    await answerMany(page, service, kind);
    await openList(page, kind);
    const costs: number[] = [];
    // Registered only after the list is open, so the first load isn't among the measured answers.
    await page.route(`**/api/v1/${kind}`, async (route) => {
      const { items } = await (await route.fetch()).json();
      // Grows with each measured poll, from 100 to 104 over five rounds, so that every answer
      // differs from the last and the tiles have something to update.
      const trades = 100 + costs.length;
      const changed = items.map((bot: object) => ({ ...bot, fills_count: trades, buys_count: trades }));
      // By then other requests of the same moment have been answered.
      await page.waitForTimeout(700);
      // The answer is handed over inside the measurement, so the work that it causes in the page
      // falls within it.
      costs.push(await longestTask(page, () => route.fulfill({ json: { items: changed } })));
    });
    await expect.poll(() => costs.length, { timeout: 200_000 }).toBe(ROUNDS);
    // Proves that the page really took in the changed answers: the fifth poll carries 100 + 4
    // trades, which is 99 + `ROUNDS`.
    await expect(page.locator('.bot-tile').first()).toContainText(String(99 + ROUNDS));
    console.log(
      `a poll of ${BOTS} ${kind} bots keeps the page busy for ${median(costs).toFixed(1)} ms at a time (goal: ${POLL_GOAL_MS} ms)`,
    );
  });

  test(`scrolling ${BOTS} ${kind} bots`, async ({ page, service }) => {
    await signIn(page, 'trader', { language: 'en' });
    await answerMany(page, service, kind);
    await openList(page, kind);
    await page.waitForTimeout(2000);
    await scrollThrough(page, page.locator('html'), `${BOTS} ${kind} bots`);
  });
}
