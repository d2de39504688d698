/*
 * Draws single cards of the journal and checks what they show, what they report to their callbacks
 * and what they send to the service. The calendar tests take real summaries and look up the newest
 * trade first, so that the cells they pick have something in them. The tables get small made-up
 * data whose sums can be followed by hand. Two tests refetch the journal's queries while holding
 * on to an element, to prove that open parts survive new data.
 */
import { expect, test, vi } from 'vitest';
import { formatSignedUsd } from '#core/format/signedUsd';
import { todayInTimeZone } from '#core/format/timeZone';
import { queryClient } from '#core/query/queryClient';
import { TimeDrillCard } from '#journal/calendar/TimeDrillCard';
import { datedLog } from '#journal/figures/datedLog';
import { formatDay } from '#journal/figures/days';
import { BotExecutionsCard } from '#journal/tables/BotExecutionsCard';
import { PnlByTagCard } from '#journal/tables/PnlByTagCard';
import { PortfolioCapitalTable } from '#journal/tables/PortfolioCapitalTable';
import { SafetyBadge } from '#journal/tables/SafetyBadge';
import type { CapitalRow, JournalBot, JournalGroup } from '#records/journal';
import { screenTest } from '#tests/screenTest';

const { call, control, press, see, show, text } = screenTest();

const ZONE = 'tz_offset_min=420';

/** Presses a day, month or hour by the beginning of its tooltip. */
const pick = (title: string) =>
  see(() => {
    const cells = [...document.querySelectorAll<HTMLElement>('button.heat-cell')];
    const cell = cells.find((each) => each.title.startsWith(title));
    // Throwing lets see try again, and the list of titles shows what was there if it gives up.
    if (!cell) throw new Error(`There is no “${title}” among: ${cells.map((each) => each.title).join(' | ')}`);
    cell.click();
  });

/** Closing time of the newest trade, and the result of its day. */
async function lastTradedDay() {
  const { entries } = await call(`GET /journal/log?period=all-time&${ZONE}`);
  // The dated log ends with the newest trade. An empty log leaves closed undefined and stops the
  // test with a clear error.
  const closed = datedLog(entries, 'all-time', todayInTimeZone()).at(-1)?.closed;
  if (!closed) throw new Error('Nothing was traded.');
  const { by_day } = await call(`GET /journal/summary?period=monthly&date=${closed.day}&${ZONE}`);
  return { ...closed, year: closed.day.slice(0, 4), result: formatSignedUsd(by_day[closed.day].pnl) };
}

test('a year opens to the trades of an hour, and back', async () => {
  const { day, year, hour, result } = await lastTradedDay();
  const onDayOpen = vi.fn();
  const heatmap = await call(`GET /journal/heatmap?year=${year}&${ZONE}`);
  await show(<TimeDrillCard entryLevel="YEAR" anchorDate={`${year}-01-01`} summary={heatmap} onDayOpen={onDayOpen} />);
  // Each pick goes one level down: the month in the year, the day in the month, then the hour in
  // the day.
  await pick(formatDay(day, { month: 'short' }));
  await pick(`${formatDay(day, { weekday: 'long', day: 'numeric', month: 'short' })} · ${result}`);
  await see(() => expect(text()).toContain('Trade log'));
  expect(onDayOpen).toHaveBeenLastCalledWith(day);
  await pick(`${hour}:00`);
  await press(`${hour}:00Clear the hour`);
  // From here the way leads back up. Leaving the day must report null, so the owner knows that no
  // day is open.
  await press(formatDay(day, { month: 'long', year: 'numeric' }));
  expect(onDayOpen).toHaveBeenLastCalledWith(null);
  await press(year);
  await see(() => expect(text()).toContain('Dec'));
});

test('an opened day stays open while its figures are refetched', async () => {
  const { day } = await lastTradedDay();
  const summary = await call(`GET /journal/summary?period=monthly&date=${day}&${ZONE}`);
  await show(<TimeDrillCard entryLevel="MONTH" anchorDate={day} summary={summary} />);
  await pick(formatDay(day, { weekday: 'long', day: 'numeric', month: 'short' }));
  const log = await see(() => {
    const table = document.querySelector('table');
    if (!table) throw new Error('There is no log yet.');
    return table;
  });
  // The promise resolves after the refetch. If the card had been rebuilt meanwhile, the old table
  // would no longer be in the document.
  await queryClient.invalidateQueries({ queryKey: ['journal'] });
  expect(log.isConnected).toBe(true);
});

test('a day or an hour in which only bots closed something says why the log is empty', async () => {
  const { day, hour } = await lastTradedDay();
  // The log is emptied while the summary stays real, so the day has a result without a trade to
  // explain it.
  await control({ do: 'answer', method: 'GET', path: '/journal/log*', status: 200, body: { entries: [] } });
  const summary = await call(`GET /journal/summary?period=monthly&date=${day}&${ZONE}`);
  await show(<TimeDrillCard entryLevel="MONTH" anchorDate={day} summary={summary} />);
  await pick(formatDay(day, { weekday: 'long', day: 'numeric', month: 'short' }));
  await see(() => expect(text()).toContain('Only grid and DCA bots have closed positions here'));
  await pick(`${hour}:00`);
  await see(() => expect(text()).toContain("This hour's result comes from bots alone"));
});

/**
 * The amounts are the same in all rows, as the expected requests depend on exchange and slot.
 */
const account = (exchange: string, slot: 'manual' | 'bot'): CapitalRow => ({ exchange, slot, modal: 9, equity_now: 9 });

// The filter “bot” sends a request for each bot account, “manual” leaves out okx's bot account,
// and “all” sends a single request for “all manual” instead of one per row.
test.each([
  ['bot', [account('okx', 'bot'), account('bybit', 'bot')], ['okx bot', 'bybit bot']],
  ['manual', [account('okx', 'manual'), account('htx', 'manual'), account('okx', 'bot')], ['okx manual', 'htx manual']],
  ['all', [account('okx', 'bot'), account('okx', 'manual')], ['all manual']],
] as const)(
  'restarting the capital covers exactly the accounts of the filter “%s”',
  async (slotFilter, rows, slots) => {
    await control({ do: 'answer', method: 'POST', path: '/journal/capital/reset', status: 200, body: {}, times: 9 });
    const sent = vi.spyOn(globalThis, 'fetch');
    await show(<PortfolioCapitalTable rows={rows} slotFilter={slotFilter} />);
    await press('Start anew ▾');
    await press('All accounts in this list');
    await see(() => expect(text()).toContain('count from zero again'));
    // The presses so far have opened a question, and nothing may be sent before it is confirmed.
    expect(sent).not.toHaveBeenCalled();
    await press('Start anew');
    await see(() => {
      // Requests without a body become an empty object, which the filter on slot then drops.
      const bodies = sent.mock.calls.map(([, init]) => JSON.parse(String(init?.body ?? '{}')));
      expect(bodies.filter(({ slot }) => slot).map(({ exchange, slot }) => `${exchange} ${slot}`)).toEqual(slots);
    });
  },
);

test('safety rules count when they are on, even with a value of zero', async () => {
  // Null means off. The loss limit of 3, the streak of 0 and the required stop loss are on, which
  // makes three.
  const body = { safety_daily_loss_pct: 3, safety_streak_n: 0, safety_max_leverage: null, safety_require_sl: true };
  await control({ do: 'answer', method: 'GET', path: '/profile/risk-overrides', status: 200, body, times: 9 });
  const onNav = vi.fn();
  await show(<SafetyBadge onNav={onNav} />);
  await press('Safety rules3 on');
  expect(onNav).toHaveBeenCalledWith('Settings', 'botcfg');
});

/**
 * Two closings that agree with the window: 5 − 2 = 3, with one win and one loss.
 */
const bot: JournalBot = {
  bot_id: 'b1',
  kind: 'dca',
  pair: 'BTCUSDT',
  exchange: 'bybit',
  status: 'running',
  deleted: false,
  direction: null,
  created_at: 1,
  lifetime_pnl: 3,
  window: { count: 2, wins: 1, losses: 1, pnl: 3, buy_fills: 4 },
  items: [
    { ts: 100, type: 'close', reason: 'tp', price: 105, avg_entry: 100, qty: 1, pnl: 5 },
    { ts: 200, type: 'close', reason: 'partial_soft_sl', price: 108, avg_entry: 110, qty: 1, pnl: -2 },
  ],
};

test('the closings of a bot share a row, which opens to show each of them', async () => {
  const body = { bots: [bot], totals: { pnl: 3 }, approx: true };
  await control({ do: 'answer', method: 'GET', path: '/journal/bots*', status: 200, body });
  await show(<BotExecutionsCard period="weekly" date="2026-03-04" />);
  await see(() => expect(text()).toContain('2 cycles closed105.00'));
  // The return is the result over the sum of the entries: 3 / (100 + 110) = 1.43%. For the loss
  // alone, −2 / 110 gives −1.82%.
  expect(text()).toContain('+$3.00+1.43%1W/1L');
  await press('Executions of BTCUSDT');
  await see(() => expect(text()).toContain('Partial stop loss'));
  await press('Losses1');
  await see(() => expect(text()).toContain('−$2.00-1.82%Loss'));
  expect(text()).toContain('All2');
  await press('GRID0');
  await see(() => expect(text()).toContain('No execution fits this filter.'));
});

test('bots stay sorted by their newest closing, and an open one stays open, when one closes something', async () => {
  const answer = (closings: Readonly<Record<string, number>>) => {
    // Each bot gets one closing at the given time. Its pair serves as its id, which stays the same
    // from one answer to the next.
    const bots = Object.entries(closings).map(([pair, ts]): JournalBot => {
      const items = bot.items.slice(0, 1).map((unit) => ({ ...unit, ts }));
      return { ...bot, bot_id: pair, pair, items };
    });
    const body = { bots, totals: { pnl: 3 } };
    return control({ do: 'answer', method: 'GET', path: '/journal/bots*', status: 200, body });
  };
  await answer({ BTCUSDT: 100, ETHUSDT: 200 });
  await show(<BotExecutionsCard period="weekly" date="2026-03-04" />);
  await see(() => expect(text()).toMatch(/ETHUSDT.*BTCUSDT/));
  await press('Executions of BTCUSDT');
  const detail = await see(() => {
    const row = document.querySelector('.row-detail');
    if (!row) throw new Error('No row is open.');
    return row;
  });
  // The new answer has to be in place before the refetch. At 300, BTCUSDT passes ETHUSDT at 200
  // and moves to the top.
  await answer({ BTCUSDT: 300, ETHUSDT: 200 });
  await queryClient.invalidateQueries({ queryKey: ['journal'] });
  await see(() => expect(text()).toMatch(/BTCUSDT.*ETHUSDT/));
  // The open row must be the same element as before, moved along with its bot and not drawn anew.
  expect(detail.isConnected).toBe(true);
});

const group = (pnl_usd: number, count: number): JournalGroup => ({ pnl_usd, count, wins: 0, losses: 0 });

test('tags are sorted by the size of their result, and can be picked', async () => {
  const onSetLens = vi.fn();
  await show(
    <PnlByTagCard data={{ fomo: group(-50, 4), cpi: group(20, 5), open: group(80, 9) }} onSetLens={onSetLens} />,
  );
  // Sorted by size without sign: 80, 50, 20. Four trades are marked as few and five aren't. With
  // neither wins nor losses, the share won is a dash.
  expect(text()).toBe('Tags3open9 · — won+$80.00fomoFEW4 · — won−$50.00cpi5 · — won+$20.00');
  await press('Only trades with cpi');
  expect(onSetLens).toHaveBeenCalledWith({ kind: 'tag', id: 'cpi', label: 'cpi' });
});
