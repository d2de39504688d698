import { execSync } from 'node:child_process';
import { mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { resolve } from 'node:path';
import type { Browser, Page } from '@playwright/test';
import { median } from '#bench/median';
import { type Opening, openPart, pressKey } from '#bench/openPart';
import { startService } from '#service/main';
import { COINS } from '#service/prices/coins';
import { staticPage } from '#service/staticPage';
import { callAs, expect, signIn, test } from '#tests/fixtures';

/**
 * Compares waiting times with those of an earlier commit in the same run, so that a busy machine slows both down:
 * `BESIDE=c41046af npx playwright test --config bench.config.ts beside`.
 */
const { BESIDE, ROUNDS = '9' } = process.env;
/** Number of pages that are opened of each build. */
const PAIRS = 3;
/** Results are multiplied by this, to stand for a slower processor than the measuring one. */
const TIMES_SLOWER = 4;

interface Figure {
  readonly name: string;
  /** Largest allowed share of the earlier commit's time. */
  readonly goal: number;
  readonly width?: number;
  /** Prepares the page and measures one press. */
  readonly measure: (page: Page) => Promise<Opening>;
}

/** Makes the service answer with 200 copies of the trader's own bots, each on another pair. */
async function answerManyBots(page: Page): Promise<void> {
  const { items } = await callAs(page, 'GET /grid');
  const many = COINS.slice(0, 200).map(([base], at) => ({
    ...items[at % items.length],
    id: `grid-${at}`,
    pair: `${base}USDT`,
  }));
  const answer = { do: 'answer', method: 'GET', path: '/grid', status: 200, body: { items: many }, times: 1000 };
  await page.request.post('/control', { data: answer });
}

const FIGURES: readonly Figure[] = [
  {
    name: 'the dashboard, opened again',
    goal: 0.55,
    async measure(page) {
      const link = (name: string) => page.getByRole('banner').getByRole('link', { name, exact: true });
      await link('Settings').click();
      await page.waitForTimeout(2500);
      return openPart(page, link('Dashboard'), '.dashboard .equity strong');
    },
  },
  {
    name: 'a letter in the search of the markets',
    goal: 0.25,
    async measure(page) {
      await page.goto('/?tab=Markets');
      const search = page.getByRole('searchbox', { name: 'Search a pair' });
      await search.click();
      await page.waitForTimeout(2500);
      return pressKey(page, 'a', '.market-pairs input[type="search"]');
    },
  },
  {
    name: 'the markets on a phone, search cleared',
    goal: 0.75,
    width: 393,
    async measure(page) {
      await page.goto('/?tab=Markets');
      await page.getByRole('button', { name: 'Search a pair' }).click();
      await page.getByRole('searchbox', { name: 'Search a pair' }).fill('no such pair');
      await expect(page.getByText('No pair matches the filter.')).toBeVisible();
      await page.keyboard.press('Control+a');
      await page.waitForTimeout(1000);
      return pressKey(page, 'Backspace', '.market-pairs tbody tr:nth-child(5)');
    },
  },
  {
    name: 'a letter in the search of 200 bots',
    goal: 0.35,
    async measure(page) {
      await answerManyBots(page);
      await page.goto('/?tab=Bots&bview=earn-grid');
      await page.locator('.chip').first().click();
      await expect(page.locator('.tiles > li')).toHaveCount(200);
      await page.getByRole('searchbox', { name: 'Filter by pair' }).click();
      await page.waitForTimeout(2000);
      return pressKey(page, 'a', 'main input[type="search"]');
    },
  },
];

const LAPS = 20;
const MEMORY_GOAL = 1.1;

/** Megabytes of JavaScript heap after several laps through all tabs. */
async function memoryAfterLaps(page: Page): Promise<number> {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable');
  const tabs = page.getByRole('banner').getByRole('navigation').getByRole('link');
  const count = await tabs.count();
  for (let step = 0; step < LAPS * count; step++) {
    await tabs.nth(step % count).click();
    await page.waitForTimeout(400);
  }
  await page.waitForTimeout(3000);
  await browser.send('HeapProfiler.collectGarbage');
  const { metrics } = await browser.send('Performance.getMetrics');
  return (metrics.find(({ name }) => name === 'JSHeapUsedSize')?.value ?? Number.NaN) / 2 ** 20;
}

/** Builds the client of an earlier commit and returns its folder. */
function clientOf(commit: string): string {
  const home = resolve(mkdtempSync('build/beside-'));
  execSync(`git archive ${commit} | tar -x -C ${home}`);
  symlinkSync(resolve('node_modules'), `${home}/node_modules`);
  execSync('npx vite build --logLevel error', { cwd: home });
  return home;
}

async function openOn(browser: Browser, folder: string, width = 1440): Promise<Page> {
  const service = await startService({ print: () => {}, page: staticPage(folder), control: true });
  const page = await browser.newPage({ baseURL: service.origin, viewport: { width, height: 900 } });
  page.on('close', () => service.stop());
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/');
  await page.waitForTimeout(3000);
  return page;
}

test.skip(!BESIDE, 'BESIDE names no commit');
test.setTimeout(1_200_000);

let folders: readonly [before: string, now: string];

test.beforeAll(() => {
  test.setTimeout(300_000);
  const home = clientOf(BESIDE ?? '');
  folders = [`${home}/build/client`, `${process.env.BUILD_FOLDER}/client`];
  process.on('exit', () => rmSync(home, { recursive: true, force: true }));
});

for (const { name, goal, width, measure } of FIGURES) {
  test(name, async ({ browser }) => {
    const times: [number[], number[]] = [[], []];
    // Some pages are faster than others of the same build for as long as they are open.
    for (let pair = 0; pair < PAIRS; pair++) {
      const pages = [await openOn(browser, folders[0], width), await openOn(browser, folders[1], width)] as const;
      // The first round brings the code into the browser's cache and is not counted.
      for (let round = 0; round <= Number(ROUNDS) / PAIRS; round++) {
        for (const at of [0, 1] as const) {
          const { workMs } = await measure(pages[at]);
          if (round > 0) times[at].push(workMs * TIMES_SLOWER);
        }
      }
      for (const page of pages) await page.close();
    }
    const [before, now] = [median(times[0]), median(times[1])];
    console.log(
      `${name}, at work on a processor ${TIMES_SLOWER} times slower: ${before.toFixed(0)} → ${now.toFixed(0)} ms, ` +
        `${(now / before).toFixed(2)} of it (goal: at most ${goal})`,
    );
  });
}

test(`memory after ${LAPS} laps through all tabs`, async ({ browser }) => {
  const held: number[] = [];
  for (const folder of folders) {
    const page = await openOn(browser, folder);
    await answerManyBots(page);
    held.push(await memoryAfterLaps(page));
    await page.close();
  }
  const [before = Number.NaN, now = Number.NaN] = held;
  console.log(
    `memory after ${LAPS} laps through all tabs: ${before.toFixed(1)} → ${now.toFixed(1)} MB, ` +
      `${(now / before).toFixed(2)} of it (goal: at most ${MEMORY_GOAL})`,
  );
});
