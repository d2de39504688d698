/*
 * Runs grids, DCA bots, paper bots and backtests through the service's routes, from deployment to
 * deletion. The tests share one service and the token of one user, who is signed in anew before
 * each test with 10,000 dollars and a Bybit key. A test sets a price, lets the clock move so that
 * bots react, and then compares what the bot reports with the equity of the account. The money has
 * to agree on both sides, which catches fills that are lost or booked twice.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { DAY_MS } from '#base/durations';
import type { BotEvent } from '#records/bots';
import type { DcaDeployRequest, WireDcaBot } from '#records/dcaBots';
import type { GridDeployRequest, WireGridBot } from '#records/gridBots';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import { testService } from '#service/testService';

const { call, control, tokenOf } = testService();

/**
 * The equity before any trade. Tests add a bot's profit to it to get the equity they expect.
 */
const FIRST_BALANCE = 10_000;
let token = '';

/** Signs in a user with a new exchange key and no trades. */
beforeEach(async () => {
  // The token has to be set first, because ask sends it with each request.
  token = await tokenOf('new@corvane.test');
  const key = { exchange: 'bybit', mode: 'live', api_key: 'a-live-key', api_secret: 'secret', passphrase: null };
  await ask('POST /profile/api-credentials', key);
});

/**
 * Throws unless the status is 200, so a failed step ends the test with its route and answer. Tests
 * that expect a refusal or a 204 use call instead.
 */
async function ask(key: string, body?: unknown) {
  const answer = await call(key, { token, body });
  if (answer.status !== 200) throw new Error(`${key}: ${answer.status} ${JSON.stringify(answer.body)}`);
  return answer.body;
}

/**
 * Sets the price and then moves the clock by two seconds. The order matters: the bots get their
 * time to act only after the new price is in place.
 */
async function leap(price: number) {
  await control({ do: 'setPrice', symbol: 'SOLUSDT', price });
  await control({ do: 'moveClock', ms: 2000 });
}

/**
 * Amounts may arrive as decimal text, so each is converted before it is added. Without that, "1"
 * and "2" would be joined as text.
 */
const sum = (amounts: readonly unknown[]) => amounts.reduce((total: number, amount) => total + Number(amount), 0);
const equity = async () => Number((await ask('GET /profile/equity-summary')).equity_usd);
/** Adds up a field with profits over the events of a bot. */
const earnedBy = (events: readonly BotEvent[], field: string) => sum(events.map(({ detail }) => detail?.[field] ?? 0));

/**
 * Pauses a bot at a drawdown of 10 percent. The daily limit of 0 doesn't trigger: the first test
 * loses far more than that and still reports max_dd.
 */
const breaker = {
  max_dd_pct: '10',
  daily_loss_limit: '0',
  daily_loss_mode: 'usd',
  daily_loss_pct: null,
  capital_lock: '1000',
  max_dd_action: 'pause',
} as const;

/**
 * Sixty dollars in 12 steps are 5 dollars a step on average, so the leaps in the first test, which
 * are 11 to 23 dollars wide, cross several levels each.
 */
const grid: GridDeployRequest = {
  ...USUAL_GRID,
  pair: 'SOLUSDT',
  range_low: '120',
  range_high: '180',
  grid_count: 12,
  breaker,
  leverage: 2,
};

test('a grid can be deployed, paused, halted and deleted, and its profit is that of the account', async () => {
  // The user has no other grid, so the first item is the one deployed here.
  const own = async (): Promise<WireGridBot> => (await ask('GET /grid')).items[0];
  await leap(150);
  const { id } = await ask('POST /grid/deploy', grid);
  expect(await own()).toMatchObject({ id, status: 'pending_activation', range_low: '120', fills_count: 0 });

  expect(await ask(`PATCH /grid/${id}/activate`)).toEqual({ seed_error: null });
  const begun = await own();
  // The coins to sell above the price are bought at once.
  expect(begun).toMatchObject({ status: 'running', resting_count: 12 });
  // So far the grid has only bought, so each fill has left one open lot.
  expect(begun.open_lots).toHaveLength(begun.fills_count);
  // Goes down, up, down and up inside the range, so that lots are bought and sold again at a
  // profit.
  for (const price of [138, 161, 144, 155]) await leap(price);
  const traded = await own();
  expect(Number(traded.realized_pnl_usd)).toBeGreaterThan(0);
  const result = Number(traded.realized_pnl_usd) + Number(traded.unrealized_pnl_usd);
  // Equity has to be 10,000 plus the realized and the open profit. The two sides come from
  // separate requests and may differ by up to 2 dollars.
  expect(Math.abs((await equity()) - FIRST_BALANCE - result)).toBeLessThan(2);

  await ask(`PATCH /grid/${id}/pause`);
  await leap(141);
  // The price fell from 155 to 141 during the pause, and no lot was added or sold. After the
  // resume the grid buys at the lower price, so it holds more lots.
  expect((await own()).open_lots).toEqual(traded.open_lots);
  await ask(`PATCH /grid/${id}/resume`);
  expect((await own()).open_lots?.length).toBeGreaterThan(traded.open_lots?.length ?? 0);

  // This is below the bottom of the range at 120, so all lots lose and the drawdown passes its
  // limit.
  await leap(118);
  const [halted] = (await ask('GET /strategies/halted')).items;
  expect(halted).toMatchObject({ bot_id: id, trigger: 'max_dd', next_action: 'resume', satuan: 'persen', ambang: 10 });
  // The price leaps, so the loss is measured after it has passed the limit and may be larger than
  // 10.
  expect(halted.nilai).toBeGreaterThanOrEqual(10);
  await ask(`PATCH /grid/${id}/resume`);
  // Resuming takes the bot off the list although the price hasn't recovered.
  expect(await ask('GET /strategies/halted')).toEqual({ total: 0, items: [] });

  // Closing sells the lots and leaves the grid waiting for an activation, not deleted.
  expect(await ask(`PATCH /grid/${id}/stop-close`)).toEqual({ status: 'pending_activation' });
  const { open_lots, realized_pnl_usd } = await own();
  // With no lots left there is no open profit, so the realized profit alone explains the equity.
  expect([open_lots, FIRST_BALANCE + Number(realized_pnl_usd)]).toEqual([[], expect.closeTo(await equity(), 2)]);
  // The limit of 5000 is the most that the route allows, so that the sum covers the fills from the
  // beginning.
  const { items: fills } = await ask(`GET /grid/${id}/events?events=level_order_filled&limit=5000`);
  expect(await equity()).toBeCloseTo(FIRST_BALANCE + earnedBy(fills, 'pnl_realized_delta'), 2);
  // Buys count as plus and sells as minus. The sum is 0 only if each coin bought was sold again.
  const traded_qty = fills.map(({ detail }: BotEvent) => Number(detail?.qty) * (detail?.side === 'BUY' ? 1 : -1));
  expect(sum(traded_qty)).toBeCloseTo(0, 6);

  await ask(`DELETE /grid/${id}`);
  expect(await ask('GET /grid')).toEqual({ items: [] });
  expect(await call(`GET /grid/${id}/events`, { token })).toMatchObject({ status: 404 });
});

/**
 * The drawdown limit is 30 percent here instead of 10, so that the bot survives the first fall and
 * can average down.
 */
const dca: DcaDeployRequest = {
  ...USUAL_DCA,
  pair: 'SOLUSDT',
  builder_kind: 'lite',
  breaker: { ...breaker, max_dd_pct: '30' },
  interval_minutes: null,
  exit_value: '2',
  take_profit_pct: '2',
  leverage: 3,
  price_deviation_pct: '2',
  volume_scale: '1.5',
};

test('a DCA bot averages down, takes profit and begins a new deal, and its profit is that of the account', async () => {
  const own = async (): Promise<WireDcaBot> => (await ask('GET /dca')).items[0];
  await leap(150);
  const { id } = await ask('POST /dca/deploy', dca);
  expect(await own()).toMatchObject({ id, status: 'pending_activation', builder_kind: 'lite', buys_count: 0 });
  expect(await ask(`PATCH /dca/${id}/activate`)).toEqual({ seed_error: null });

  // This is 4.3 percent below 150, deep enough for two of the three orders in the ladder. Together
  // with the first buy that makes 3 buys.
  await leap(143.5);
  const averaged = await own();
  expect(averaged).toMatchObject({ status: 'running', buys_count: 3, leverage_active: 3 });
  expect(averaged.so_ladder_live?.map(({ placed }) => placed)).toEqual([true, true, false]);
  const { items: buys } = await ask(`GET /dca/${id}/fills`);
  // The fills one by one have to add up to the amount that the bot reports as invested.
  expect(sum(buys.map(({ usd_spent }: { usd_spent: number }) => usd_spent))).toBeCloseTo(
    Number(averaged.invested_usd),
    6,
  );
  expect(await ask(`POST /dca/${id}/manual-buy`)).toEqual({ executed: true });

  // Only 1.3 percent above the first buy at 150, but the cheaper buys have lowered the average
  // price, so the profit target of 2 percent is reached.
  await leap(152);
  const cycled = await own();
  // The count belongs to the current deal: the old one has ended, and this is the first buy of the
  // next.
  expect(cycled).toMatchObject({ status: 'running', buys_count: 1 });
  const { items: exits } = await ask(`GET /dca/${id}/events?events=dca_exit_fill,position_closed&limit=1000`);
  expect(exits).toMatchObject([{ detail: { reason: 'tp' } }]);
  // Only one deal has ended so far, and its exit has to explain the whole realized profit.
  expect(earnedBy(exits, 'pnl_usd')).toBeCloseTo(Number(cycled.realized_pnl_usd), 2);

  // The fall from 152 to 125 is 18 percent, which at a leverage of 3 is enough for the limit of 30
  // percent.
  for (const price of [142, 125]) await leap(price);
  expect((await ask('GET /strategies/halted')).items).toMatchObject([{ bot_id: id, kind: 'dca', trigger: 'max_dd' }]);
  await ask(`PATCH /dca/${id}/stop-close`);
  const { items: all } = await ask(`GET /dca/${id}/events?events=dca_exit_fill,position_closed&limit=1000`);
  // Both deals count here, the first with a profit and the second with the loss from the forced
  // close.
  expect(await equity()).toBeCloseTo(FIRST_BALANCE + earnedBy(all, 'pnl_usd'), 2);
  await ask(`DELETE /dca/${id}`);
  expect(await ask('GET /dca')).toEqual({ items: [] });
});

// In each case the bot is larger than the equity that is left. Settings that stay the same have to
// be accepted, so a new stop loss passes, while a larger amount is refused. The bot may also keep
// its leverage of 3 above the ceiling of 1, but a change to 2 is refused, although it is lower,
// because it is still above the ceiling.
test.each([
  ['gets a stop loss', { stop_loss_pct: '40' }, 200],
  ['gets no larger orders', { amount_per_buy: '9900' }, 400],
  ['gets no other leverage above the ceiling', { leverage: 2 }, 400],
])('a DCA bot that has lost a part of its capital %s', async (_, change, status) => {
  await leap(150);
  const large = { ...dca, so_enabled: false, amount_per_buy: '9800', exit_mode: 'hold', take_profit_pct: null };
  const { id } = await ask('POST /dca/deploy', { ...large, breaker: USUAL_DCA.breaker });
  await ask(`PATCH /dca/${id}/activate`);
  await leap(140);
  // Makes sure that the bot's own amount of 9800 would no longer fit.
  expect(await equity()).toBeLessThan(9800);
  await ask('PATCH /profile/risk-overrides', { safety_max_leverage: 1 });
  // buy_time_utc is taken out because the edit is sent without it. The change of the case comes
  // last, so it replaces the usual value.
  const { buy_time_utc, ...body } = { ...large, breaker: USUAL_DCA.breaker, clear_stop_loss: false, ...change };
  expect(await call(`PATCH /dca/${id}`, { token, body })).toMatchObject({ status });
});

test('a webhook message makes a DCA bot buy at once, as long as it runs', async () => {
  await leap(150);
  const { id: bot_id } = await ask('POST /dca/deploy', dca);
  const { token: secret, webhook_url } = await ask('POST /webhook/tokens', { label: null });
  const buys = async () => (await ask(`GET /dca/${bot_id}/fills`)).items.length;
  // The message goes to the address from the token's answer without a sign-in. The secret in the
  // body stands for the user.
  async function send(id: string): Promise<number> {
    const body = JSON.stringify({ secret, action: 'dca_buy', bot_id, id });
    return (await fetch(webhook_url, { method: 'POST', body })).status;
  }
  // Refused because the bot isn't activated yet. The id isn't used up by this, as the same one
  // works below.
  expect(await send('10:00')).toBe(409);
  await ask(`PATCH /dca/${bot_id}/activate`);
  const before = await buys();
  // The second message with 11:00 is answered with 200 but buys nothing, so three messages make
  // only two buys.
  expect([await send('10:00'), await send('11:00'), await send('11:00')]).toEqual([200, 200, 200]);
  expect(await buys()).toBe(before + 2);
});

test('the portfolio check counts only the capital of a grid that follows the price', async () => {
  await leap(150);
  // The grid isn't activated and counts already. The four levels by which it may move up add
  // nothing to its capital of 1000.
  await ask('POST /grid/deploy', { ...grid, breaker: USUAL_GRID.breaker, trailing_up_levels: 4 });
  expect((await ask('GET /grid/portfolio-check?exchange=bybit')).allocated_active_usd).toBe('1000.00');
});

test('a group pause stops the running bots of a side, and a group resume starts only those again', async () => {
  await leap(150);
  const ids: string[] = [];
  for (const pair of ['SOLUSDT', 'XRPUSDT', 'ADAUSDT']) {
    const { id } = await ask('POST /dca/deploy', {
      ...dca,
      pair,
      schedule_mode: 'manual',
      first_buy_mode: 'scheduled',
    });
    await ask(`PATCH /dca/${id}/activate`);
    ids.push(id);
  }
  const [first, second, third] = ids.map((bot_id) => ({ bot_id }));
  // Paused by hand, before the group pause. The group resume has to leave this one alone.
  await ask(`PATCH /dca/${first?.bot_id}/pause`);
  const side = { direction: 'long', exchange: null };
  expect(await ask('GET /dca/group/count?direction=short&for_action=pause')).toEqual({ total: 0, per_exchange: {} });
  // Newest first, and without the first bot, which was paused already.
  expect((await ask('POST /dca/group/pause', side)).acted).toEqual([third, second]);
  expect(await ask('GET /dca/group/count?direction=long&for_action=resume')).toEqual({
    total: 2,
    per_exchange: { bybit: 2 },
  });
  // The third bot runs again before the group does, so the group resume lists it neither as acted
  // nor as skipped.
  await ask(`PATCH /dca/${third?.bot_id}/resume`);
  expect(await ask('POST /dca/group/resume', side)).toEqual({
    acted: [second],
    skipped: [first],
    failed: [],
    column_failed: [],
  });
});

test('a group pause also keeps a bot paused that would continue at midnight after its daily loss limit', async () => {
  const side = { direction: 'long', exchange: null };
  // The status of the bot and the number of halted bots. Together they tell a pause by a breaker,
  // which is listed, from a pause by the user.
  const state = async () => [(await ask('GET /dca')).items[0].status, (await ask('GET /strategies/halted')).total];
  await leap(150);
  const { id } = await ask('POST /dca/deploy', { ...dca, breaker: { ...breaker, daily_loss_limit: '5' } });
  await ask(`PATCH /dca/${id}/activate`);
  await leap(140);
  expect(await state()).toEqual(['paused', 1]);
  // The bot is paused already but still counts, because the daily limit would let it go on the
  // next day.
  expect(await ask('GET /dca/group/count?direction=long&for_action=pause')).toMatchObject({ total: 1 });
  expect((await ask('POST /dca/group/pause', side)).acted).toEqual([{ bot_id: id }]);
  await control({ do: 'moveClock', ms: DAY_MS });
  // Signs in again after the jump of a day, so that the test doesn't depend on how long a token
  // lasts.
  token = await tokenOf('new@corvane.test');
  // Still paused, but no longer listed as halted: the group pause has outlasted the one of the
  // daily limit.
  expect(await state()).toEqual(['paused', 0]);
  expect(await ask('GET /dca/group/count?direction=long&for_action=resume')).toMatchObject({ total: 1 });
  expect((await ask('POST /dca/group/resume', side)).acted).toEqual([{ bot_id: id }]);
  expect(await state()).toEqual(['running', 0]);
});

test('a paper bot leaves the real equity alone, and stays in the history after it was deleted', async () => {
  await leap(150);
  const { id } = await ask('POST /dca-paper/deploy', { ...dca, paper_start_equity: 2000 });
  await leap(146);
  const [bot] = (await ask('GET /dca-paper')).items;
  // A paper bot runs from its deployment, without an activation. The fall from 150 to 146 passes
  // the first order of the ladder, which is 2 percent below at 147.
  expect(bot).toMatchObject({ id, status: 'RUNNING', buys_count: 2, start_equity: 2000 });
  expect(bot.so_ladder_live).toMatchObject([{ placed: true }, { placed: false }, { placed: false }]);
  expect(bot.unrealized_pnl).toBeLessThan(0);
  // Compared exactly, since not even a rounding difference of a paper trade may reach the real
  // account.
  expect(await equity()).toBe(FIRST_BALANCE);
  expect(await ask('GET /dca')).toEqual({ items: [] });

  expect(await call(`PATCH /dca-paper/${id}/stop`, { token })).toMatchObject({ status: 204 });
  expect((await ask('GET /dca-paper/history')).items).toMatchObject([
    { bot_id: id, status: 'STOPPED', sumber: 'aktif' },
  ]);
  await call(`DELETE /dca-paper/${id}`, { token });
  expect(await ask('GET /dca-paper')).toEqual({ items: [], engine_active: true });
  // The history keeps the settings as fractions: the exit value of 2 percent is 0.02 and the
  // drawdown of 30 percent is 0.3.
  expect((await ask('GET /dca-paper/history')).items).toMatchObject([
    { sumber: 'dihapus', punya_posisi: true, setelan: { exit_value: 0.02, rcb: { max_dd_pct: 0.3 } } },
  ]);
});

test('a backtest runs in the background and its figures add up', async () => {
  const { low, high } = await ask('GET /grid/suggest-range?pair=SOLUSDT&tf=D&mult=3');
  // A backtest takes the limits of the breaker as fields of its own and the profit target under
  // another name, so both are taken out of the grid's settings.
  const { breaker: _, take_profit_pct, ...settings } = grid;
  const job = await ask('POST /backtest/run', {
    ...settings,
    strategy_type: 'grid',
    period_days: 30,
    range_low: String(low),
    range_high: String(high),
    grid_take_profit_pct: take_profit_pct,
    max_dd_pct: null,
    max_dd_action: 'off',
    daily_loss_limit: null,
    daily_loss_pct: null,
  });
  expect(job.status).toBe('pending');
  // The check inside throws until the job is done, which makes waitFor ask again, for up to 10
  // seconds.
  const done = await vi.waitFor(async () => {
    const state = await ask(`GET /backtest/${job.job_id}`);
    expect(state.status).toBe('done');
    return state;
  }, 10_000);
  const { result } = done;
  expect(result.total_fills).toBeGreaterThan(10);
  expect(result.realized_pnl_usd + result.unrealized_end_usd).toBeCloseTo(result.estimated_pnl_usd, 2);
  // The curve has to end at the capital of 1000 plus the profit.
  expect(result.equity_series.at(-1).value).toBeCloseTo(1000 + result.estimated_pnl_usd, 2);
});

// Values that make no valid request get a 422 without a code, such as a range upside down or 40
// steps within 10 cents. Valid requests that the account can't carry out get a 400 with a code,
// such as too little or too much capital, or an exchange without a key.
test.each([
  ['grid', { range_low: '180', range_high: '120' }, 422, undefined],
  ['grid', { range_low: '149.90', range_high: '150.00', grid_count: 40 }, 422, undefined],
  ['grid', { capital: '20' }, 400, 'ORDER_REJECTED'],
  ['grid', { capital: '20000' }, 400, 'ORDER_REJECTED'],
  ['grid', { capital: '9000' }, 400, 'ORDER_REJECTED'],
  ['grid', { leverage: 101 }, 400, 'ORDER_REJECTED'],
  ['grid', { exchange: 'okx' }, 400, 'NO_API_KEY'],
  ['dca', { amount_per_buy: '1' }, 400, 'ORDER_REJECTED'],
  ['dca', { so_size_usd: '9000', breaker: { ...breaker, capital_lock: '0' } }, 400, 'ORDER_REJECTED'],
  ['dca', { breaker: null }, 422, undefined],
])('a %s bot with %j is refused', async (kind, changes, status, code) => {
  await leap(150);
  const body = { ...(kind === 'grid' ? grid : dca), ...changes };
  const refusal = await call(`POST /${kind}/deploy`, { token, body });
  // The answer to a 422 has no error object, which gives the undefined in the table.
  expect([refusal.status, refusal.body.detail.error?.code]).toEqual([status, code]);
});

test('in one wallet a pair is traded by one kind of bot, and an active grid keeps its levels', async () => {
  await leap(150);
  const { id } = await ask('POST /grid/deploy', grid);
  // A bot that waits for its activation doesn't occupy the pair.
  const rival = await ask('POST /dca/deploy', dca);
  // As long as the grid waits, its range and its number of levels can still be changed.
  await ask(`PATCH /grid/${id}`, { breaker, preset: 'aggressive', range_low: '130', range_high: '170', grid_count: 8 });
  expect((await ask('GET /grid')).items[0]).toMatchObject({ preset: 'aggressive', grid_count: 8, resting_count: 0 });
  await ask(`PATCH /grid/${id}/activate`);
  expect(await ask('GET /strategies/symbol-usage?exchange=bybit&symbol=SOLUSDT')).toEqual({
    manual_open: false,
    dca_active: false,
    grid_active: true,
  });
  // The conflict shows only now, when the second bot wants to begin, and the answer names both
  // sides.
  expect(await call(`PATCH /dca/${rival.id}/activate`, { token })).toMatchObject({
    status: 409,
    body: { detail: { error: { code: 'PAIR_ALREADY_ACTIVE', details: { entering: 'dca', conflict_with: ['grid'] } } } },
  });
  const entry = { symbol: 'SOLUSDT', direction: 'BUY', leverage: 2 };
  // Both would only wait below the price of 150, and are refused all the same. The keys are the
  // paths of the routes.
  const waiting = {
    'signal/manual': { ...entry, mode: 'pending', entry: 140, sl: 130, tps: [160] },
    zones: { ...entry, zone_low: 138, zone_high: 141, tf: 'H1', rr: '1:2' },
  };
  for (const [path, body] of Object.entries(waiting))
    expect(await call(`POST /${path}`, { token, body })).toMatchObject({
      body: { detail: { error: { code: 'PAIR_ALREADY_ACTIVE', details: { entering: 'manual' } } } },
    });
  // A running grid refuses a new range, but takes new limits for its breaker. The bottom stays at
  // 130 afterwards, so the refused change left no trace.
  const structure = { breaker, range_low: '100' };
  expect(await call(`PATCH /grid/${id}`, { token, body: structure })).toMatchObject({ status: 409 });
  await ask(`PATCH /grid/${id}`, { breaker: { ...breaker, max_dd_pct: '25' } });
  expect((await ask('GET /grid')).items[0]).toMatchObject({ max_dd_pct: '25', range_low: '130' });
});

test('an order by hand keeps new bots from its pair unless they have a key of their own', async () => {
  const isTaken = async () => (await ask('GET /strategies/symbol-usage?exchange=bybit&symbol=SOLUSDT')).manual_open;
  await leap(150);
  const order = { pair: 'SOLUSDT', exchange: 'bybit', direction: 'long', qty: '1', leverage: 2, sl_price: '90' };
  // At 100 the order is far below the price and isn't filled. Waiting is enough to keep bots away
  // from the pair.
  await ask('POST /trade/place', { ...order, type: 'limit', price: '100' });
  expect(await isTaken()).toBe(true);
  const key = { exchange: 'bybit', mode: 'live', api_key: 'a-bots-key', api_secret: 'secret', passphrase: null };
  await ask('POST /profile/api-credentials', { ...key, slot_type: 'bot' });
  await ask('PATCH /profile/api-credentials/bybit/account-mode', { account_mode: 'split' });
  // In split mode bots trade with their own key, so the order in the other wallet no longer
  // matters.
  expect(await isTaken()).toBe(false);
  await ask('DELETE /profile/api-credentials/bybit/live');
  await ask('DELETE /profile/api-credentials/bybit/live?slot_type=bot');
  // With both keys gone there is no wallet to look at, and the route still answers instead of
  // failing.
  expect(await isTaken()).toBe(false);
});

test('bots and their money stay on the account of their key, and come back with it', async () => {
  const key = { exchange: 'bybit', mode: 'live', api_key: 'a-bots-key', api_secret: 'secret', slot_type: 'bot' };
  const connect = () => ask('POST /profile/api-credentials', key);
  const balances = async () => (await ask('GET /profile/equity-summary')).per_exchange_slot.bybit;
  const isRunning = async () => (await ask('GET /grid')).items[0].status === 'running';
  await leap(150);
  await connect();
  await ask('PATCH /profile/api-credentials/bybit/account-mode', { account_mode: 'split' });
  const { id } = await ask('POST /grid/deploy', grid);
  await ask(`PATCH /grid/${id}/activate`);

  await ask('DELETE /profile/api-credentials/bybit/live?slot_type=bot');
  // Splitting gave each side 5000. Without its key the bots' half disappears from the balances,
  // and the grid stands still.
  expect([await balances(), await isRunning()]).toEqual([{ manual: '5000' }, false]);
  await connect();
  // A precision of -2 allows a difference of 50 dollars, which leaves room for the open trades of
  // the grid.
  expect(Number((await balances()).bot)).toBeCloseTo(5000, -2);
  // The grid goes on by itself once the key is back, without a new activation.
  expect(await isRunning()).toBe(true);
  const joined = await ask('PATCH /profile/api-credentials/bybit/account-mode', { account_mode: 'shared' });
  expect(joined.affected_bots).toEqual([{ creds_slot: null }]);
});

test('an expired key places no orders and bots, but positions can still be closed', async () => {
  await leap(150);
  const order = { pair: 'SOLUSDT', exchange: 'bybit', direction: 'long', type: 'market', qty: '1', leverage: 1 };
  // The stop at 1 is so far away that the long jump of the clock doesn't close the position early.
  await ask('POST /trade/place', { ...order, sl_price: '1' });
  // After 91 days the key has expired, as the refusals below show.
  await control({ do: 'moveClock', ms: 91 * 24 * 3600_000 });
  token = await tokenOf('new@corvane.test');
  const refused = { status: 400, body: { detail: { error: { code: 'API_KEY_EXPIRED' } } } };
  expect(await call('POST /trade/place', { token, body: { ...order, sl_price: '1' } })).toMatchObject(refused);
  expect(await call('POST /grid/deploy', { token, body: grid })).toMatchObject(refused);
  // Reading still works with an expired key. Only new orders and bots are refused.
  expect(await ask('GET /grid/portfolio-check?exchange=bybit')).toMatchObject({ supported: true });
  const [position] = await ask('GET /positions');
  await ask(`POST /positions/${position.id}/close`);
  expect(await ask('GET /positions')).toEqual([]);
});

test('a bot keeps its wallet when the account is split, and has to end before the account is deleted', async () => {
  await leap(150);
  const { id } = await ask('POST /grid/deploy', grid);
  await ask(`PATCH /grid/${id}/activate`);
  const slotsAfter = async (account_mode: string) =>
    (await ask('PATCH /profile/api-credentials/bybit/account-mode', { account_mode })).affected_bots;
  const { per_exchange_slot_free: shared } = await ask('GET /profile/equity-summary');
  // The grid began in the shared wallet, so after the split it stays with the manual side and
  // doesn't move to the bots' side.
  expect(await slotsAfter('split')).toEqual([{ creds_slot: 'single_or_manual' }]);
  const key = { exchange: 'bybit', mode: 'live', api_key: 'a-bots-key', api_secret: 'secret', passphrase: null };
  await ask('POST /profile/api-credentials', { ...key, slot_type: 'bot' });
  expect((await ask('GET /grid')).items).toMatchObject([{ account_slot: 'single_or_manual' }]);
  const { per_exchange_slot_free: split } = await ask('GET /profile/equity-summary');
  // The split only divides the free money. Both halves together equal the amount before, to within
  // half a dollar.
  expect(Number(split.bybit.bot) + Number(split.bybit.manual)).toBeCloseTo(Number(shared.bybit.manual), 0);
  expect(await slotsAfter('shared')).toEqual([]);
  const joined = await equity();
  await ask('DELETE /profile/api-credentials/bybit/live');
  await slotsAfter('split');
  // Removing the main key and splitting again may not change the total equity.
  expect(await equity()).toBeCloseTo(joined, 0);

  const { penghalang } = await ask('GET /profile/account/deletion');
  // The bot is the only entry: coins held by a grid aren't counted as open positions as well.
  expect(penghalang).toMatchObject([{ jenis: 'bot' }]);
  // The grid is deleted while it still runs, and that alone clears the way for the deletion of the
  // account.
  await ask(`DELETE /grid/${id}`);
  expect((await ask('GET /profile/account/deletion')).penghalang).toEqual([]);
});
