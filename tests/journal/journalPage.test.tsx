/*
 * Renders the whole journal page against the test service and checks how address, period, account,
 * lens and picked hour act together. A test opens a period through the address, presses what a
 * user would press, and reads the outcome from the document. Expected amounts come from the
 * service and are formatted like the page's. Since data arrives late, presses and checks wait
 * through see, which repeats a callback that throws. The inert attribute of the period frame tells
 * whether figures are still loading.
 */
import { expect, test, vi } from 'vitest';
import { goTo } from '#base/address';
import { clearPage } from '#base/draw';
import { formatSignedUsd } from '#core/format/signedUsd';
import { todayInTimeZone } from '#core/format/timeZone';
import { stepJournalDate } from '#journal/figures/days';
import JournalPage from '#journal/JournalPage';
import { screenTest } from '#tests/screenTest';

const { call, control, holdBack, press, see, show, text } = screenTest();

const openPage = async (period: string) => {
  // The page takes its period from the address, which must be set before it is drawn.
  goTo({ path: '/', query: { tab: 'Journal', jperiod: period } });
  await show(<JournalPage onNav={vi.fn()} />);
};

const chosenTab = () => document.querySelector('[role="tab"][aria-selected="true"]')?.textContent;
const log = () => document.querySelector('.trade-log')?.textContent ?? '';
/**
 * The first tile is the net result. An empty text stands for a missing tile, so a check fails and
 * can be repeated.
 */
const netPnl = () => document.querySelector('.kpi-tile')?.textContent ?? '';
const frame = () => document.querySelector('.period-frame');

const choose = (label: string) =>
  see(() => {
    const chips = [...document.querySelectorAll<HTMLElement>('.chip-row label')];
    // A chip's text can go on after its label, so the beginning decides.
    const chip = chips.find((each) => each.textContent?.startsWith(label));
    if (!chip) throw new Error(`There is no “${label}”.`);
    chip.click();
  });

test.each([
  ['plan', 'Plan'],
  ['all-time', 'All time'],
  ['nonsense', 'Daily'],
])('an address with the period “%s” opens “%s”, and loses the parameter', async (period, tab) => {
  await openPage(period);
  expect(chosenTab()).toBe(tab);
  await see(() => expect(window.location.search).toBe('?tab=Journal'));
});

/** Opens last month, which is complete. */
async function openLastMonth(): Promise<void> {
  await openPage('monthly');
  await see(() => expect(netPnl()).toContain('Net PnL'));
  await press('Previous');
  // A missing frame gives undefined, which isn't false either, so this waits until the frame
  // exists and its figures have loaded.
  await see(() => expect(frame()?.hasAttribute('inert')).toBe(false));
}

test('a step back keeps account and lens, and the old period can’t be pressed while the new one loads', async () => {
  await openLastMonth();
  const tag = await see(() => {
    // The label “Only trades with fomo” gives the tag “fomo”. Without an opener, the failure makes
    // see try again.
    const opener = document.querySelector<HTMLElement>('.results-by-group .opener');
    opener?.click();
    return opener?.getAttribute('aria-label')?.replace('Only trades with ', '') ?? expect.fail('There are no tags.');
  });
  await choose('Manual');
  await see(() => expect(log()).toContain(`Lens: ${tag}`));
  const before = netPnl();
  // The delay keeps the new period loading long enough for the inert state to be seen.
  await control({ do: 'answer', method: 'GET', path: '/journal/log*', delayMs: 500 });
  await press('Previous');
  await see(() => expect(frame()?.hasAttribute('inert')).toBe(true));
  await see(() => expect(frame()?.hasAttribute('inert')).toBe(false));
  expect(netPnl()).not.toBe(before);
  expect(log()).toContain(`Lens: ${tag}`);
  expect(document.querySelector('.chip-row .chip.on')?.textContent).toContain('Manual');
  // The log is hidden for bots, but the lens must still be removable.
  await choose('Bot');
  await see(() => expect(log()).toBe(''));
  await press('Clear the lens');
  await see(() => expect(text()).not.toContain('Lens:'));
});

test('if only bots have closed something, trade log and results in R say so, but not for manual trades', async () => {
  // The bots' report stays real while the log is empty, which leaves bots as the one source of
  // results.
  await control({ do: 'answer', method: 'GET', path: '/journal/log*', status: 200, body: { entries: [] }, times: 99 });
  await openPage('all-time');
  const places = () => [document.querySelector('.r-histogram')?.textContent ?? '', log()];
  const ofBots = expect.stringContaining('Only grid and DCA bots have closed positions here.');
  await see(() => expect(places()).toEqual([ofBots, ofBots]));
  await choose('Manual');
  const none = expect.stringContaining('No trades in this period.');
  await see(() => expect(places()).toEqual([none, none]));
});

test('while the figures of all trades are loading, those of another month or of bots are not passed off as theirs', async () => {
  await openLastMonth();
  await choose('Bot');
  // openLastMonth goes back one month and the press below another, hence two steps from today.
  const asked = `period=monthly&date=${stepJournalDate('monthly', todayInTimeZone(), -2)}`;
  // Both amounts are asked for before the hold, whose address the first of these requests would
  // match.
  const { pnl_usd: ofAll } = await call(`GET /journal/summary?${asked}&tz_offset_min=420`);
  const { pnl_usd: ofBots } = await call(`GET /journal/summary?${asked}&account=bot&tz_offset_min=420`);
  // With “&tz” straight after the date, this matches the request for all accounts and not one that
  // has an account in between. It is held until letGo is called.
  const letGo = holdBack(`/journal/summary?${asked}&tz`);
  await press('Previous');
  // The bots' figures may appear already, yet the frame stays inert until the figures of all
  // trades have arrived too.
  await see(() => expect(netPnl()).toContain(formatSignedUsd(ofBots)));
  expect(frame()?.hasAttribute('inert')).toBe(true);
  await choose('All');
  await see(() => expect(text()).not.toContain('Equity always shows the whole account.'));
  expect(frame()?.hasAttribute('inert')).toBe(true);
  letGo();
  await see(() => expect(netPnl()).toContain(formatSignedUsd(ofAll)));
  expect(frame()?.hasAttribute('inert')).toBe(false);
});

test('the best day of a month opens, and its picked hour limits the log of that day only', async () => {
  const lastMonth = stepJournalDate('monthly', todayInTimeZone(), -1);
  const { best_day: day, best_day_pnl: pnl } = await call(
    `GET /journal/summary?period=monthly&date=${lastMonth}&tz_offset_min=420`,
  );
  await openLastMonth();
  await press(`${day} (${formatSignedUsd(pnl)})`);
  expect(chosenTab()).toBe('Daily');
  await see(() => expect(netPnl()).toContain(formatSignedUsd(pnl)));
  const { entries } = await call(`GET /journal/log?period=daily&date=${day}&tz_offset_min=420`);
  // “09:15” gives 9, and cells are titled without a leading zero. Matching the title's beginning
  // keeps 9:00 apart from 19:00.
  const hourOf = ({ time }: { readonly time: string }) => Number(time.slice(0, 2));
  const hour = hourOf(entries[0]);
  const { length } = entries.filter((entry: { readonly time: string }) => hourOf(entry) === hour);
  await see(() => {
    const cell = document.querySelector<HTMLElement>(`.heat-cell[title^="${hour}:00"]`);
    expect(cell).not.toBeNull();
    cell?.click();
  });
  await see(() => expect(log()).toContain(`${length} of ${length}`));
  // The picked hour belongs to its day: it is gone on the day before, and back on return.
  await press('Previous');
  await see(() => expect(text()).not.toContain(`Trade log: ${hour}:00`));
  await press('Next');
  await see(() => expect(text()).toContain(`Trade log: ${hour}:00`));
});

test('a tag leads from a year to its months, its days and its trades of a day', async () => {
  await openPage('yearly');
  await see(() => expect(netPnl()).toContain('Net PnL'));
  await press('Previous');
  const click = (selector: string) =>
    see(() => {
      const found = document.querySelector<HTMLElement>(selector) ?? expect.fail(`There is no ${selector}.`);
      found.click();
      return found;
    });
  await see(() => expect(frame()?.hasAttribute('inert')).toBe(false));
  const tag = (await click('.results-by-group .opener')).getAttribute('aria-label')?.replace('Only trades with ', '');
  await click('.journal-months .ringed');
  await click('.journal-calendar .ringed');
  const day = await see(() => document.querySelector('.opened-day')?.getAttribute('aria-label') ?? expect.fail());
  // The label names the day without its year, which is the one before today's. Reading it as UTC
  // keeps toISOString from moving it to a neighbouring date.
  const date = new Date(`${day}, ${Number(todayInTimeZone().slice(0, 4)) - 1} UTC`).toISOString().slice(0, 10);
  const { entries } = await call(`GET /journal/log?period=daily&date=${date}&tz_offset_min=420`);
  const tagged = entries.filter((trade: { readonly custom_tags: readonly string[] }) =>
    trade.custom_tags.includes(String(tag)),
  );
  // Without a match, the next check would look for “0 of 0” and prove nothing.
  expect(tagged).not.toEqual([]);
  await see(() => expect(log()).toContain(`${tagged.length} of ${tagged.length}`));
});

test('an opened month shows the days of one account even if the service can’t filter by account', async () => {
  const december = `${Number(todayInTimeZone().slice(0, 4)) - 1}-12-01`;
  const month = `/journal/summary?period=monthly&date=${december}&tz_offset_min=420`;
  const { by_day: byDay } = await call(`GET ${month}&account=manual`);
  // The real function is kept first, since the replacement would otherwise call itself without
  // end.
  const { fetch } = globalThis;
  // Removing the parameter makes the service answer for all accounts, so the days of one account
  // have to be worked out on the page.
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) => fetch(url.replace(/&account=\w+/, ''), init));
  await openPage('yearly');
  await see(() => expect(netPnl()).toContain('Net PnL'));
  await press('Previous');
  await choose('Manual');
  await see(() => expect(frame()?.hasAttribute('inert')).toBe(false));
  await see(() => (document.querySelector<HTMLElement>('.journal-months button:last-child') ?? expect.fail()).click());
  await see(() => {
    const days = document.querySelectorAll('.journal-calendar button');
    // The result is the second part of the title: “Friday, Dec 4 · +$80.00” gives “+$80.00”. The
    // order of the days must match the summary's too.
    expect([...days].map((day) => day.getAttribute('title')?.split(' · ')[1])).toEqual(
      Object.keys(byDay).map((day) => formatSignedUsd(byDay[day].pnl)),
    );
  });
});

test('a trade closed since the last visit is in the log at the next visit', async () => {
  await openPage('daily');
  await see(() => expect(netPnl()).toContain('Net PnL'));
  const [position] = await call('GET /positions');
  // The page has to be gone before the position is closed, so that the next visit must replace a
  // log loaded earlier.
  await clearPage();
  await call(`POST /positions/${position.id}/close`);
  const { entries } = await call('GET /journal/log?period=daily&tz_offset_min=420');
  await openPage('daily');
  await see(() => expect(log()).toContain(`${entries.length} of ${entries.length}`));
});

test('a journal that can’t be loaded says so, and can be retried', async () => {
  // No number of times is given, as the retry must reach the real summary.
  await control({ do: 'answer', method: 'GET', path: '/journal/summary*', status: 403, body: {} });
  await openPage('weekly');
  await see(() => expect(text()).toContain('The journal could not be loaded.'));
  await press('Retry');
  await see(() => expect(netPnl()).toContain('Net PnL'));
});

test('without tracked capital, all time begins with where the result comes from', async () => {
  const summary = await call('GET /journal/summary?period=all-time&tz_offset_min=420');
  const body = { ...summary, capital_rows: [] };
  await control({ do: 'answer', method: 'GET', path: '/journal/summary*', status: 200, body, times: 9 });
  await openPage('all-time');
  await see(() => expect(document.querySelector('.panel-row')?.textContent).toMatch(/^Where the PnL comes from/));
});

test('while the log can’t be loaded, nothing says that there were no trades', async () => {
  await control({ do: 'answer', method: 'GET', path: '/journal/log*', status: 403, body: {}, times: 100 });
  await openPage('monthly');
  await see(() => expect(log()).toContain('The journal could not be loaded.'));
  // An unknown sum is a dash, not a zero that would look like a result.
  expect(log()).toContain('Net PnL · —');
  expect(text()).not.toContain('No trades yet');
});

test('a year without a summary shows the figures of its months', async () => {
  // The heatmap of the year has a total of its own, which the page must fall back on when
  // summaries fail.
  const { pnl_usd } = await call(`GET /journal/heatmap?year=${todayInTimeZone().slice(0, 4)}&tz_offset_min=420`);
  await control({ do: 'answer', method: 'GET', path: '/journal/summary*', status: 403, body: {}, times: 100 });
  await openPage('yearly');
  await see(() => expect(netPnl()).toContain(formatSignedUsd(pnl_usd)));
  expect(text()).toContain('Best month');
  expect(text()).not.toContain('Where the PnL comes from');
});
