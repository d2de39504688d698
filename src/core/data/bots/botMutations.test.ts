// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { runMutation } from '#core/query/runMutation';
import { signInAs } from '#core/session/fakeSession';
import { reauthDialogStore } from '#core/stores/reauthDialogStore';
import { toast, toastStore } from '#core/stores/toastStore';
import { toDcaBot } from '#engines/bots/DcaBot';
import { toGridBot } from '#engines/bots/GridBot';
import { wireDca, wireGrid } from '#engines/bots/sampleBots';
import type { HaltedStrategy } from '#records/botControl';
import type { GridBacktestRequest, GridDeployRequest } from '#records/gridBots';
import { USUAL_GRID } from '#records/usualBots';
import { gridBotsQuery } from './botQueries';
import { type BotAct, changeBotMutation } from './changeBotMutation';
import { changeOpenedBotMutation } from './changeOpenedBotMutation';
import { deployGridBotMutation } from './deployBot';
import { restartHaltedBotMutation } from './restartHaltedBotMutation';
import { runBacktestMutation } from './runBacktestMutation';

/**
 * Samples for all tests below, which pass them on without changing them.
 */
const grid = toGridBot(wireGrid, Date.now());
const dca = toDcaBot(wireDca, Date.now());
/**
 * Keeps the id of `dca`, so its requests go to the same paths; only the direction, and with it the
 * wording, differs.
 */
const short = { ...dca, direction: 'short' };

beforeEach(() => {
  // The fake clock also moves along with real time, so a wait on a short timer ends by itself.
  // Longer waits are skipped with `advanceTimersByTimeAsync`.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  signInAs('ana');
  // The cache and the toasts are shared by the whole module, so leftovers of one test would show
  // up in the next.
  queryClient.clear();
  toast.clear();
});
afterEach(() => {
  // Pending timers run out before the real clock is back, so none is left over from this test.
  vi.runAllTimers();
  vi.useRealTimers();
});

/**
 * Puts variant and message in one string, so a single match also checks whether it was a success,
 * a warning or an error.
 */
const told = () => toastStore.getState().toasts.map(({ variant, message }) => `${variant}: ${message}`);

// Each row has the expected request, the act, the answer of the service and the message. The two
// rows for "stop-close" differ in the returned status, and the message has to follow it. The last
// row is a short bot that did not trade: its message speaks of a sale, not of a purchase.
test.each([
  ['PATCH /grid/grid-1/pause', { bot: grid, act: 'pause' }, {}, 'success: Bot di-pause.'],
  ['PATCH /dca/dca-1/resume', { bot: dca, act: 'resume' }, {}, 'success: Bot di-resume.'],
  ['PATCH /grid/grid-1/stop-close', { bot: grid, act: 'stop-close' }, { status: 'terminated' }, /ARCHIVED/],
  ['PATCH /dca/dca-1/stop-close', { bot: dca, act: 'stop-close' }, { status: 'pending_activation' }, /kondisi deploy/],
  ['DELETE /dca/dca-1', { bot: dca, act: 'delete' }, {}, /^success: Bot dihapus/],
  ['POST /dca/dca-1/manual-buy', { bot: dca, act: 'buy' }, { executed: true }, 'success: Manual buy tereksekusi.'],
  ['POST /dca/dca-1/manual-buy', { bot: short, act: 'buy' }, { executed: false }, /^error: Penjualan dilewati/],
] as const)('%s is reported with its outcome on the page of the bot', async (operation, act, answer, message) => {
  const asked = stubService({ [operation]: () => answer });
  await runMutation(changeOpenedBotMutation, act);
  expect(asked).toEqual([operation]);
  // Comparing the whole list also proves that there is exactly one toast.
  expect(told()).toEqual([expect.stringMatching(message)]);
});

test('lists report only what needs the user, like a first order that could not be placed', async () => {
  stubService({
    'PATCH /dca/dca-1/activate': () => ({ seed_error: 'Saldo {{kurang}}.' }),
    'PATCH /grid/grid-1/pause': () => ({}),
  });
  // The entry has to exist before the act, or there would be no state to look at. Its key lies
  // under 'strategies', so it shows that the whole root is invalidated and not just the list of
  // the bot.
  queryClient.setQueryData(['strategies', 'halted'], 'of before');
  await runMutation(changeBotMutation, { bot: short, act: 'activate' });
  // The braces in the reason must come through unchanged: text of the service is not a template to
  // be filled in.
  expect(told()).toEqual([expect.stringMatching(/^warning: Bot menunggu .*: Saldo {{kurang}}\. Bot lanjut/)]);
  expect(queryClient.getQueryState(['strategies', 'halted'])?.isInvalidated).toBe(true);
  await runMutation(changeBotMutation, { bot: grid, act: 'pause' });
  // Still the one warning from before: the pause went well and adds nothing.
  expect(told()).toHaveLength(1);
});

test('a double click buys once, and does not undo what the first click did', async () => {
  const asked = stubService({
    'POST /dca/dca-1/manual-buy': () => ({ executed: true }),
    'PATCH /grid/grid-1/pause': () => ({}),
    'DELETE /grid/grid-1': () => ({}),
  });
  // 'hand' marks the run as a press by the user, which the other tests don't do.
  const click = (act: BotAct) => runMutation(changeBotMutation, act, 'hand');
  await click({ bot: dca, act: 'buy' });
  // Must resolve quietly: a rejection would fail the test here.
  await click({ bot: dca, act: 'buy' });
  await click({ bot: grid, act: 'pause' });
  // The button that said "Pause" now says "Resume".
  await click({ bot: grid, act: 'resume' });
  // Goes through although it follows at once, because deleting is not among the acts that share a
  // button.
  await click({ bot: grid, act: 'delete' });
  expect(asked).toEqual(['POST /dca/dca-1/manual-buy', 'PATCH /grid/grid-1/pause', 'DELETE /grid/grid-1']);
});

test('during an act on a bot another one on it is refused, but not one on another bot', async () => {
  const asked = stubService({
    'PATCH /grid/grid-1/stop-close': () => new Promise((done) => setTimeout(done, 5_000, {})),
    'PATCH /dca/dca-1/stop-close': () => ({}),
  });
  // Not awaited yet, so that the act is still running when the next ones start. Its answer comes
  // after 5 seconds of the fake clock.
  const slow = runMutation(changeBotMutation, { bot: grid, act: 'stop-close' });
  const refused = runMutation(changeBotMutation, { bot: grid, act: 'delete' });
  await expect(refused).rejects.toThrow('masih diproses');
  await runMutation(changeBotMutation, { bot: dca, act: 'stop-close' });
  await vi.advanceTimersByTimeAsync(5_000);
  await slow;
  // The two are the "stop-close" requests; the refused deletion never reached the service.
  expect(asked).toHaveLength(2);
});

/**
 * An error answer in the shape that the service uses, with a code for the program and a message
 * for the user.
 */
const refusal = (status: number, code: string, message: string) =>
  Response.json({ detail: { error: { code, message, details: {} } } }, { status });

test('a refusal shows the reason of the service, and the dialog for a fresh sign-in names the act', async () => {
  stubService({
    'PATCH /grid/grid-1/resume': () => refusal(422, 'BOT_GONE', 'Bot sudah tidak ada'),
    'DELETE /dca/dca-1': () => refusal(403, 'REAUTH_REQUIRED', ''),
  });
  await expect(runMutation(changeBotMutation, { bot: grid, act: 'resume' })).rejects.toThrow();
  expect(told()).toEqual(['error: Bot sudah tidak ada']);
  await expect(runMutation(changeOpenedBotMutation, { bot: dca, act: 'delete' })).rejects.toThrow();
  // The count stays at one: the need for a fresh sign-in opens the dialog and adds no toast.
  expect(told()).toHaveLength(1);
  expect(reauthDialogStore.getState()).toMatchObject({ open: true, operationLabel: 'menghapus bot ini' });
});

// Both rows have the same status, 'paused', so it is `next_action` that decides between the two
// requests.
test.each([
  ['activate', 'PATCH /dca/b/activate'],
  ['resume', 'PATCH /dca/b/resume'],
] as const)('a halted bot is started with %s', async (next_action, operation) => {
  const asked = stubService({ [operation]: () => ({}) });
  const halted: HaltedStrategy = {
    bot_id: 'b',
    kind: 'dca',
    pair: 'BTCUSDT',
    exchange: null,
    status: 'paused',
    trigger: 'max_dd',
    next_action,
    modal_usd: 10,
    leverage: null,
    nilai: null,
    ambang: null,
    satuan: 'usd',
    pnl_usd: null,
    halted_at: null,
  };
  await runMutation(restartHaltedBotMutation, halted);
  expect(asked).toEqual([operation]);
});

const request: GridDeployRequest = { ...USUAL_GRID, pair: 'ETHUSDT' };
/**
 * Fails as `fetch` does when the connection is lost: the request may or may not have reached the
 * service.
 */
const cut = () => Promise.reject(new TypeError('Failed to fetch'));

// After a lost answer the list of bots has to tell what happened. In the first row it has a new
// bot for ETHUSDT, the requested pair, so the deployment succeeded. In the second the new bot
// trades SOLUSDT, so it is not the requested one. A refusal is an answer, and its own reason is
// shown.
test.each([
  [
    'was made, though its answer was lost',
    cut,
    [{ ...wireGrid, id: 'new', pair: 'ETHUSDT' }],
    /^success: Grid bot dibuat/,
  ],
  ['was not made', cut, [{ ...wireGrid, id: 'new', pair: 'SOLUSDT' }], /^error: Koneksi terputus/],
  ['was refused', () => refusal(422, 'TOO_LITTLE', 'Modal kurang'), [], 'error: Modal kurang'],
])('the message after a deployment is right when the new bot %s', async (_, answer, others, message) => {
  stubService({ 'POST /grid/deploy': answer, 'GET /grid': () => ({ items: [wireGrid, ...others] }) });
  // The list as known before the deployment. It has only the old bot, so the other one in the
  // answer can be recognised as new.
  queryClient.setQueryData(gridBotsQuery().queryKey, { items: [grid] });
  // The handler is attached at once, because the run may reject while the clock is being advanced,
  // before anything awaits it.
  const outcome = runMutation(deployGridBotMutation, request).catch(() => null);
  await vi.advanceTimersByTimeAsync(15_000);
  await outcome;
  expect(told()).toEqual([expect.stringMatching(message)]);
});

const settings: GridBacktestRequest = {
  ...request,
  strategy_type: 'grid',
  period_days: 30,
  grid_take_profit_pct: null,
  max_dd_pct: '15',
  max_dd_action: 'close',
  daily_loss_limit: null,
  daily_loss_pct: null,
};

// The first state answers the request that starts the backtest, the others answer its polls. So
// 'pending', 'cut', 'done' takes two polls, of which the first fails. A job that never ends gets
// 30 polls, 2 seconds apart, which makes the minute.
test.each([
  ['that is done at once is not polled', ['done'], 0],
  ['is polled until it has failed', ['pending', 'running', 'running', 'failed'], 3],
  ['that never ends is given up after a minute', ['pending', 'running'], 30],
  ['runs on when one of its polls is not answered', ['pending', 'cut', 'done'], 2],
])('a backtest %s', async (_, states, polls) => {
  const left = [...states];
  const next = () => {
    // The last state is never removed, so it answers all further polls.
    const status = left.length > 1 ? left.shift() : left[0];
    return status === 'cut' ? cut() : { job_id: 'j', status };
  };
  const asked = stubService({ 'POST /backtest/run': next, 'GET /backtest/j': next });
  const job = runMutation(runBacktestMutation, settings);
  await vi.advanceTimersByTimeAsync(polls * 2_000);
  // Giving up does not reject: the job is returned with the state it had last, 'running'.
  expect((await job).status).toBe(states.at(-1));
  // The request that starts the job, plus its polls: 31 for the one that never ends.
  expect(asked).toHaveLength(1 + polls);
});
