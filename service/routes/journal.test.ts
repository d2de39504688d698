/*
 * Tests the journal from outside, by calling routes and comparing replies: playbooks, reviews,
 * export, heatmap, daily notes and pictures. All tests share one service and sign in as the same
 * trader, so they work on the same data. For that reason they compare with figures read
 * beforehand, or with things they made themselves, such as a new playbook or a new tag.
 */
import { expect, test } from 'vitest';
import type { JournalTrade, Playbook } from '#records/journal';
import { testService } from '#service/testService';

const { call, control, printed, tokenOf } = testService();

/**
 * A market order names no price, hence the null. The first test adds the `playbook_id`.
 */
const order = {
  pair: 'LTCUSDT',
  exchange: 'bybit',
  source: 'MANUAL',
  direction: 'long',
  type: 'market',
  qty: '1',
  price: null,
  leverage: 5,
  sl_price: '1',
  tp_price: null,
};
const playbook = {
  name: 'Range retest',
  thesis: '',
  criteria: [{ key: 'c1', label: 'Closed above' }],
  target_r: 2,
  target_win_rate: null,
  status: 'draft',
};

/**
 * Closes every position in a pair, one after the other, and does nothing if there is none. Run
 * before an order it clears the ground; run after, it turns the new position into a closed trade.
 */
async function close(token: string, pair: string) {
  const { body: positions } = await call('GET /positions', { token });
  for (const each of positions) if (each.pair === pair) await call(`POST /positions/${each.id}/close`, { token });
}

/** The trader's last trade of today, and the summary of the day. */
async function today(token: string) {
  const { body: log } = await call('GET /journal/log?period=daily', { token });
  const { body: summary } = await call('GET /journal/summary?period=daily', { token });
  // Relies on the log listing the newest trade last. Without a trade today this would be
  // undefined.
  const trade: JournalTrade = log.entries.at(-1);
  return { trade, summary };
}

test('a trade has the playbook of its order, under its present name, even after the playbook was deleted', async () => {
  const token = await tokenOf('trader@corvane.test');
  // With no wait for the fill, the order is already a position when `close` asks for the list.
  // Otherwise there would be nothing to close and no new trade to look at.
  await control({ do: 'setFillTime', seconds: 0 });
  const { body: made } = await call('POST /journal/playbooks', { token, body: playbook });
  const { body: picker } = await call('GET /journal/playbooks/picker', { token });
  expect(picker.items).toContainEqual({ id: made.id, name: 'Range retest', target_r: 2 });

  await close(token, order.pair);
  await call('POST /trade/place', { token, body: { ...order, playbook_id: made.id } });
  await close(token, order.pair);
  // The rename comes after the trade has closed, so finding `Retest` on it shows that the name is
  // looked up through the id and not fixed when the trade was made.
  await call(`PATCH /journal/playbooks/${made.id}`, { token, body: { name: 'Retest' } });
  await call(`DELETE /journal/playbooks/${made.id}`, { token });

  const { trade, summary } = await today(token);
  expect(trade).toMatchObject({ pair: 'LTCUSDT', playbook_id: made.id, playbook_name: 'Retest' });
  // This playbook was made in this test and used for one order, so the count is exactly 1 and its
  // profit equals that of the trade.
  expect(summary.by_playbook[made.id]).toMatchObject({ name: 'Retest', count: 1, target_r: 2, pnl_usd: trade.pnl });
  const { body: after } = await call('GET /journal/playbooks/picker', { token });
  // Deleting takes the playbook out of the picker, although the log and the summary still name it.
  expect(after.items.map(({ id }: Playbook) => id)).not.toContain(made.id);
});

test('a later review of a trade changes the journal log and the reports', async () => {
  const token = await tokenOf('trader@corvane.test');
  const { body: log } = await call('GET /journal/log?period=all-time', { token });
  // The trade must have a playbook, or taking it away below would change nothing. Its id is kept
  // to find the right count later.
  const { id, playbook_id } = log.entries.find((trade: JournalTrade) => trade.playbook_id !== null);
  // A function, because the same summary is needed before and after the review.
  const asked = async () => (await call('GET /journal/summary?period=all-time', { token })).body;
  const { by_playbook: before } = await asked();

  const said = {
    plan_followed: 'no',
    mistake_tags: ['fomo'],
    custom_tags: ['Rare'],
    playbook_id: null,
    lesson: 'Wait',
  };
  const { body: saved } = await call(`PATCH /journal/trade-review/${id}`, { token, body: said });
  // The time is set by the service, so any text will do; all other fields must come back exactly
  // as sent.
  expect(saved).toEqual({ ...said, updated_at: expect.any(String) });
  expect((await call(`GET /journal/trade-review/${id}`, { token })).body).toEqual(saved);

  const { body: afterwards } = await call('GET /journal/log?period=all-time', { token });
  expect(afterwards.entries.find((trade: JournalTrade) => trade.id === id)).toMatchObject({
    playbook_id: null,
    playbook_name: null,
    custom_tags: ['Rare'],
  });
  const { by_playbook, by_custom_tag } = await asked();
  // No other test uses the tag `Rare`, so one review gives a count of 1.
  expect(by_custom_tag.Rare.count).toBe(1);
  // The trade has left its playbook: a count of 5 before must be 4 now.
  expect(by_playbook[playbook_id].count).toBe(before[playbook_id].count - 1);

  const { body: nobodys } = await call('PATCH /journal/trade-review/none', { token, body: said });
  expect(nobodys.detail.error.code).toBe('TRADE_NOT_FOUND');
});

test('the CSV export has every trade, and the heatmap the figures of each month', async () => {
  const token = await tokenOf('trader@corvane.test');
  const { body: log } = await call('GET /journal/log?period=all-time', { token });
  // A spreadsheet reads a cell that starts with `=` as a formula, so this tag shows whether the
  // export puts an apostrophe before it.
  const review = { custom_tags: ['=1+1', 'calm'] };
  await call(`PATCH /journal/trade-review/${log.entries[0].id}`, { token, body: review });
  const { body: text } = await call('GET /journal/export?period=all-time&tz_offset_min=420', { token });
  // Without `trimEnd`, the line break at the end would add an empty row to the count.
  const [head, first, ...rows] = text.trimEnd().split('\r\n');
  expect(head).toMatch(/^closed,pair,side,/);
  // The two tags share one cell, whose comma calls for the quotes around it. The date also expects
  // the oldest trade to fall in October.
  expect(first).toMatch(/^20\d\d-10-\d\d \d\d:\d\d,.*,"'=1\+1, calm"$/);
  // `first` was split off from the other rows, so it is added back: 9 remaining rows mean 10
  // trades.
  expect(rows.length + 1).toBe(log.entries.length);

  // Last year is complete, whatever the day of the run. The test data must have trades in its
  // October and none in its January.
  const year = new Date().getUTCFullYear() - 1;
  const { body: map } = await call(`GET /journal/heatmap?year=${year}&tz_offset_min=0`, { token });
  const { body: october } = await call(`GET /journal/summary?period=monthly&date=${year}-10-01`, { token });
  // A month without trades has null for profit and win rate, not zero, while its number of trades
  // is 0.
  expect(map.months[0]).toEqual({ month: 'Jan', pnl: null, trades: 0, wr: null });
  // Index 9 is October. Its figures are compared with the monthly summary, so the two reports must
  // agree.
  expect(map.months[9]).toEqual({
    month: 'Oct',
    pnl: october.pnl_usd,
    trades: october.trades_total,
    wr: october.win_rate,
  });
});

test('saving the reflection of a day keeps its checklist and the other answers', async () => {
  const token = await tokenOf('trader@corvane.test');
  // The day is the UTC date, as in `2026-05-14`, the first ten characters of the ISO text.
  const day = new Date().toISOString().slice(0, 10);
  // Sends only the fields given, so each save shows what the service keeps of the earlier ones.
  const save = async (structured: object) =>
    (await call(`PATCH /journal/notes/${day}`, { token, body: { structured } })).body;
  const pretrading_checklist = [{ id: 'mood_ok', checked: true, checked_at: '2026-05-14T08:00:00Z' }];
  await save({ pretrading_checklist });
  await save({ mood_pre: 'rested', tomorrow_plan: 'Only two trades' });
  // Null is an answer of its own: it overwrites `rested`, whereas the plan, which is not sent,
  // must stay.
  const note = await save({ mood_pre: null });
  expect(note.structured).toEqual({ pretrading_checklist, mood_pre: null, tomorrow_plan: 'Only two trades' });
  expect((await call(`GET /journal/notes/${day}`, { token })).body).toEqual(note);
  expect((await today(token)).summary.pretrading_checklist).toEqual(pretrading_checklist);
});

test('a picture of a playbook is shown to its owner alone', async () => {
  const token = await tokenOf('trader@corvane.test');
  const path = '/journal/playbooks/pb_breakout/attachments';
  // The file is called `chart.png` whatever its bytes, so the two uploads below differ in content
  // alone.
  const upload = (bytes: readonly number[]) => {
    const form = new FormData();
    form.append('file', new File([new Uint8Array(bytes)], 'chart.png'));
    form.append('caption', 'Entry');
    return call(`POST ${path}`, { token, body: form });
  };
  // Refused in spite of its name, so the ending `.png` is not enough.
  expect((await upload([71, 73, 70])).status).toBe(400);
  const { body: added } = await upload([137, 80, 78, 71, 13, 10]);
  // The exact list also proves that the refused upload left no entry behind.
  expect((await call(`GET ${path}`, { token })).body.attachments).toEqual([
    { id: added.id, url: added.url, original_filename: 'chart.png', caption: 'Entry' },
  ]);
  // The size is that of the accepted upload, six bytes.
  expect((await call('GET /journal/attachments/usage', { token })).body).toMatchObject({ count: 1, total_bytes: 6 });

  // `call` takes paths without the prefix, so it is cut from the address that the service gave.
  const image = `GET ${added.url.replace('/api/v1', '')}`;
  expect((await call(image, { token })).headers.get('content-type')).toBe('image/png');
  expect((await call(image, { token: await tokenOf('secure@corvane.test') })).status).toBe(401);
  // Being an administrator does not open the picture; the reply is the same 404 that its owner
  // gets once it is deleted.
  expect((await call(image, { token: await tokenOf('admin@corvane.test') })).status).toBe(404);
  await call(`DELETE ${path}/${added.id}`, { token });
  expect((await call(image, { token })).status).toBe(404);
  // The refusals above are ordinary replies, so the service must not have printed a line about a
  // failure.
  expect(printed.filter((line) => line.includes('failed'))).toEqual([]);
});
