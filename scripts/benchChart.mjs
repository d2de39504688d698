import { spawnSync } from 'node:child_process';
import { rmSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { build, preview } from 'vite';
import { findChromium } from './findChromium.mjs';

/**
 * Measures charts in a browser and compares the medians of several rounds with their goals. Arguments limit it to the
 * loads that they name. Both sides of a comparison run in the same round, so that a busy machine slows both down.
 */
const ROUNDS = Number(process.env.ROUNDS ?? 5);
const outDir = `build/bench-${process.pid}`;

await build({
  logLevel: 'error',
  build: { outDir, rolldownOptions: { input: 'bench/chart/index.html' } },
});
const server = await preview({ build: { outDir }, preview: { port: 0, open: false } });
const browser = await chromium.launch({
  executablePath: findChromium(),
  args: ['--js-flags=--expose-gc', '--enable-precise-memory-info'],
});

/** @param {readonly number[]} numbers */
const median = (numbers) => [...numbers].sort((one, other) => one - other)[numbers.length >> 1] ?? Number.NaN;

async function openPage() {
  const page = await browser.newPage({ viewport: { width: 1300, height: 800 } });
  page.on('pageerror', (fault) => console.error(fault));
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  await page.exposeFunction('readWork', async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    /** @param {string} wanted */
    const read = (wanted) => (metrics.find(({ name }) => name === wanted)?.value ?? Number.NaN) * 1000;
    return { script: read('ScriptDuration'), all: read('TaskDuration') };
  });
  await page.goto(`${server.resolvedUrls?.local[0]}bench/chart/index.html`);
  return page;
}

let isAllReached = true;
const chosen = process.argv.slice(2);
const first = await openPage();
/** @type {string[]} */
const names = await first.evaluate('Object.keys(loads)');
for (const name of names.filter((load) => chosen.length === 0 || chosen.includes(load))) {
  /** @type {Record<string, number>[]} */
  const rounds = [];
  for (let round = 0; round < ROUNDS; round++) {
    const page = await openPage();
    rounds.push(await page.evaluate(`loads['${name}']().then((load) => load.measure())`));
    await page.close();
  }
  const medians = Object.fromEntries(
    Object.keys(rounds[0] ?? {}).map((figure) => [figure, median(rounds.map((round) => round[figure] ?? Number.NaN))]),
  );
  /** @type {{ name: string, value: string, goal: string, isReached: boolean }[]} */
  const figures = await first.evaluate(`loads['${name}']().then((load) => load.judge(${JSON.stringify(medians)}))`);
  console.log(`\n${name}`);
  for (const { name: figure, value, goal, isReached } of figures) {
    console.log(`${isReached ? '✓' : '✗'} ${figure}: ${value} (goal: ${goal})`);
    isAllReached &&= isReached;
  }
}

await browser.close();
await server.close();
rmSync(outDir, { recursive: true, force: true });
rmSync(`${outDir}.modules.json`, { force: true });

// The figures of the whole application need the local service, which the fixtures of the browser tests start.
if (chosen.length === 0 || chosen.includes('application')) {
  const { status } = spawnSync('npx playwright test --config bench.config.ts', { shell: true, stdio: 'inherit' });
  isAllReached &&= status === 0;
}
process.exitCode = isAllReached ? 0 : 1;
