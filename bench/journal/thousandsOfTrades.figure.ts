/*
 * Measures the journal with 5000 trades: changing the period, picking a tag as a filter, and
 * scrolling through the log. The log's answers are made up here by `logOf`, which fits the dates
 * to the period that the page asks for. `openPart` times each click, and `print` scales the median
 * of the processor times. Goals are only printed, while the test fails if the page doesn't show
 * the trades.
 */
import { median } from '#bench/median';
import { openPart } from '#bench/openPart';
import { scrollThrough } from '#bench/trade/scrollThrough';
import type { JournalTrade } from '#records/journal';
import { sampleTrade } from '#records/sampleTrade';
import { expect, signIn, test } from '#tests/fixtures';

const COUNT = 5000;
const PERIOD_GOAL_MS = 150;
const LENS_GOAL_MS = 100;
/** Results are multiplied by this, to stand for a slower processor than the measuring one. */
const TIMES_SLOWER = 4;
const ROUNDS = 9;

const DAY_MS = 86_400_000;

/** First day of a period, and the number of days over which its trades are spread. */
function stretch(period: string, date: string): readonly [number, number] {
  const day = Date.parse(date);
  if (period === 'daily') return [day, 1];
  // Goes back to Monday: `getUTCDay` counts from Sunday as 0, so Wednesday gives (3 + 6) % 7 = 2
  // days and Sunday 6. For 2026-01-07 the week begins on 2026-01-05.
  if (period === 'weekly') return [day - ((new Date(day).getUTCDay() + 6) % 7) * DAY_MS, 7];
  // 28 days fit into every month, and the 350 below into every year.
  if (period === 'monthly') return [Date.parse(`${date.slice(0, 7)}-01`), 28];
  return [Date.parse(`${date.slice(0, 4)}-01-01`), 350];
}

/** The same number of trades for every period, some with playbooks and tags. */
function logOf(period: string, date: string): readonly JournalTrade[] {
  const [begin, days] = stretch(period, date);
  return Array.from({ length: COUNT }, (_, index) => {
    // Spreads the trades evenly. Within a single day they are 17.28 seconds apart, so that several
    // share the same minute.
    const moment = new Date(begin + (index * days * DAY_MS) / COUNT).toISOString();
    const pnl = Math.round(Math.sin(index) * 10_000) / 100;
    return {
      ...sampleTrade,
      id: `trade-${index}`,
      time: period === 'daily' ? moment.slice(11, 16) : moment.slice(5, 16).replace('T', ' '),
      pnl,
      r_multiple: pnl / 50,
      outcome: pnl > 0 ? 'win' : 'loss',
      playbook_id: index % 3 === 0 ? `p${index % 20}` : null,
      playbook_name: index % 3 === 0 ? `Playbook ${index % 20}` : null,
      custom_tags: index % 2 === 0 ? [`tag ${index % 30}`, 'calm'] : [],
    };
  });
}

test(`a journal of ${COUNT} trades`, async ({ page }) => {
  await page.route(/journal\/log/, (route) => {
    const { searchParams } = new URL(route.request().url());
    return route.fulfill({
      json: { entries: logOf(searchParams.get('period') ?? '', searchParams.get('date') ?? '') },
    });
  });
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Journal');
  const open = (period: string) =>
    openPart(page, page.getByRole('tab', { name: period, exact: true }), '.period-frame');
  const print = (what: string, works: readonly number[], goalMs: number) =>
    console.log(
      `${what} on a processor ${TIMES_SLOWER} times slower, from the click until painted: ` +
        `${(median(works) * TIMES_SLOWER).toFixed(0)} ms (goal ${goalMs} ms)`,
    );

  // No tab follows itself, not even from one round to the next. `openPart` waits until the text of
  // the part changes, and a click on the open tab might never change it.
  const periods = ['Weekly', 'Monthly', 'Yearly', 'All time', 'Daily'];
  const works = new Map<string, number[]>(periods.map((period) => [period, []]));
  await expect(page.locator('.trade-log')).toContainText(`${COUNT} of`);
  // The first round loads the answers and is not counted.
  for (let round = 0; round <= ROUNDS; round++) {
    for (const [period, times] of works) {
      const { workMs } = await open(period);
      if (round > 0) times.push(workMs);
      await page.waitForTimeout(1000);
    }
  }
  for (const [period, times] of works) print(`“${period}” of ${COUNT} trades`, times, PERIOD_GOAL_MS);

  await open('All time');
  // With a filter by account, the client calculates all figures by itself.
  await page.getByRole('radio', { name: /^Manual/ }).click();
  const log = page.locator('.trade-log');
  const lenses: number[] = [];
  // Here too, each pick differs from the one before, so that the table changes. “calm” is on 2500
  // trades, the other two tags on 167 each.
  for (const tag of ['calm', 'tag 2', 'calm', 'tag 4', 'tag 2', 'tag 4']) {
    const pick = page.getByRole('button', { name: `Only trades with ${tag}`, exact: true });
    lenses.push((await openPart(page, pick, '.trade-log tbody')).workMs);
    await page.waitForTimeout(1000);
  }
  print(`another lens on ${COUNT} trades`, lenses, LENS_GOAL_MS);

  // Loads the page afresh, so that the whole log is there to scroll through and not just the
  // trades of the last tag.
  await page.reload();
  await expect(log).toContainText(`${COUNT} of`);
  await scrollThrough(page, page.locator('html'), `a log of ${COUNT} trades`);
});
