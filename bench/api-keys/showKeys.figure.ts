/*
 * Measures how long the browser needs to paint the API keys and their permissions once the answers
 * behind them have arrived. A script installed before any navigation watches the document and sets
 * one performance mark per figure; each round then loads the page anew and subtracts the end of
 * the last matching answer from that mark. Nine rounds run on one signed-in page, and their
 * medians are printed beside the goal without being asserted.
 */
import type { Page } from '@playwright/test';
import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';

const ROUNDS = 9;
const GOAL_MS = 100;

/**
 * Elements to wait for, and the last answer that they need. The keys themselves were loaded earlier, with the page's
 * frame.
 */
const FIGURES = [
  { what: 'the keys', selector: '.slot-card', answer: '/exchanges/list' },
  { what: 'their permissions', selector: '.slot-card .facts > :first-child .i', answer: '/api-keys/permissions/' },
] as const;
const KEYS = 3;

/** Milliseconds from each answer until its result is painted. */
async function showKeys(page: Page): Promise<readonly number[]> {
  await page.goto('/?tab=API+Keys');
  // Each navigation starts with an empty performance timeline, so marks of an earlier round can't
  // satisfy this wait.
  await page.waitForFunction((count) => performance.getEntriesByType('mark').length >= count, FIGURES.length);
  return page.evaluate(
    (figures) =>
      figures.map(({ what, answer }) => {
        const answers = performance.getEntriesByType('resource').filter(({ name }) => name.includes(answer));
        // Several requests can match, so the latest end counts: answers ending at 400 and 450 ms
        // with a mark at 480 ms give 30 ms.
        const last = Math.max(...answers.map(({ startTime, duration }) => startTime + duration));
        return (performance.getEntriesByName(what)[0]?.startTime ?? Number.NaN) - last;
      }),
    FIGURES,
  );
}

test('the API keys and their permissions', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.addInitScript(
    ([figures, keys]) => {
      const missing = new Set(figures);
      new MutationObserver(() => {
        for (const figure of missing) {
          if (document.querySelectorAll(figure.selector).length < keys) continue;
          // Removed before the mark is set, so later mutations can't mark the same figure twice.
          missing.delete(figure);
          // This callback runs before the frame is painted; the message posted from it is handled
          // as a later task, which brings the mark close to the paint.
          requestAnimationFrame(() => {
            const { port1, port2 } = new MessageChannel();
            port1.onmessage = () => performance.mark(figure.what);
            port2.postMessage(null);
          });
        }
      }).observe(document, { childList: true, subtree: true });
    },
    [FIGURES, KEYS] as const,
  );
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const rounds: (readonly number[])[] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await showKeys(page));
  for (const [index, { what }] of FIGURES.entries()) {
    const times = rounds.map((round) => round[index] ?? Number.NaN);
    console.log(
      `${what}, at a quarter of the speed, from their answer until they are painted: ` +
        `${median(times).toFixed(0)} ms (goal ${GOAL_MS} ms)`,
    );
  }
});
