// @vitest-environment happy-dom
import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fillStorage } from '#base/fillStorage';
import { stubService } from '#core/http/stubService';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { PRACTICE_KEY, practiceStore } from '#core/stores/practiceStore';
import { cloudReplayDataset } from './cloudReplayStore';
import { pullReplayState } from './pullReplayState';
import { replayDatasetStore } from './replayDatasetStore';
import { readReplayPosition } from './replayPosition';
import { scheduleReplayStatePush } from './scheduleReplayStatePush';

/**
 * Runs the exchange of replay state between device and service against a stub that keeps one state
 * per user. A test puts a state into `kept`, pulls it, changes something on the device, pushes,
 * and looks at `kept` again. A push needs a successful pull first and makes up for a missing one
 * itself. `isDown` and `upload` let a test break the download or hold back the answer to an
 * upload.
 */
const GET = 'GET /replay/state';
const PUT = 'PUT /replay/state';

/** The state that the service has stored for each user. */
let kept: Record<string, object | null>;
/**
 * While true, downloads get a 502. Uploads are not affected.
 */
let isDown: boolean;
/** The service answers uploads after this. */
let upload: Promise<void>;
/**
 * Operations in the order of their requests, such as `PUT /replay/state`. The stub goes on filling
 * this list during the test.
 */
let asked: readonly string[];

/**
 * Takes the user from the `sub` claim in the middle part of the token, so a state is filed under
 * whoever's token was sent. A request without a token throws here.
 */
const userOf = (init: RequestInit) => {
  const [, claims = ''] = new Headers(init.headers).get('Authorization')?.split('.') ?? [];
  return String(JSON.parse(atob(claims)).sub);
};
/**
 * The fixed 7 trades show that a whole wallet was taken over, not just its balance. Without an
 * owner, the field disappears from the JSON text.
 */
const wallet = (saldo: number, owner?: string) => ({ state: { saldo, totalTrade: 7 }, version: 0, owner });
const practiceOf = (user: string) => JSON.parse(JSON.stringify(kept[user] ?? {})).practice;

beforeEach(() => {
  // Only these timers are faked, so that tests can skip the push delay. Dates stay real, and so
  // does the scheduling that the fake database needs to answer.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
  vi.spyOn(console, 'warn').mockReturnValue();
  localStorage.clear();
  kept = {};
  isDown = false;
  upload = Promise.resolve();
  asked = stubService({
    [GET]: (init: RequestInit) => (isDown ? new Response('', { status: 502 }) : { state: kept[userOf(init)] ?? null }),
    [PUT]: async (init: RequestInit) => {
      // The state is stored on arrival, before the wait. A value missing from `kept` was therefore
      // never sent, rather than sent and not yet answered.
      kept[userOf(init)] = JSON.parse(String(init.body)).state;
      await upload;
      return {};
    },
  });
});

afterEach(() => {
  authStore.getState().clear();
  // Signing out alone keeps the stores for the same user's return. Only the sign-in of somebody
  // else empties them for the next test.
  signInAs('nobody');
  vi.useRealTimers();
});

/** Waits for the database, which answers requests in order. */
async function rest(): Promise<void> {
  // One turn is not enough, because a push passes through several asynchronous steps. Twenty is a
  // generous bound, not an exact count.
  for (let turn = 0; turn < 20; turn += 1) await replayDatasetStore.list();
}

async function push(): Promise<void> {
  scheduleReplayStatePush();
  // Equals the delay in scheduleReplayStatePush.ts. If that one grows, this must too, or nothing
  // is sent.
  await vi.advanceTimersByTimeAsync(4000);
  // The push lists the histories from the database before it sends, so the request leaves only
  // after the timer has fired.
  await rest();
}

test('a new device takes over the wallet, and sends back its changes', async () => {
  signInAs('anna');
  kept.anna = { practice: wallet(15_000, 'anna') };
  await pullReplayState();
  expect(practiceStore.getState()).toMatchObject({ saldo: 15_000, totalTrade: 7 });
  practiceStore.getState().resetWallet(500);
  await push();
  expect(practiceOf('anna').state.saldo).toBe(500);
});

test('changes during a slow upload are sent after it', async () => {
  signInAs('anna');
  await pullReplayState();
  let answer = () => {};
  upload = new Promise((resolve) => {
    answer = resolve;
  });
  practiceStore.getState().resetWallet(500);
  await push();
  practiceStore.getState().resetWallet(700);
  await push();
  // The upload with 500 is still unanswered, so the one with 700 has to wait.
  expect(practiceOf('anna').state.saldo).toBe(500);
  answer();
  // No timer is moved on here: the waiting change leaves as soon as the first answer is in.
  await rest();
  expect(practiceOf('anna').state.saldo).toBe(700);
});

test('a wallet that is already on the device stays', async () => {
  signInAs('anna');
  practiceStore.getState().resetWallet(500);
  // This wallet has no owner, and still does not replace the one that was reset on the device.
  kept.anna = { practice: wallet(15_000) };
  await pullReplayState();
  expect(practiceStore.getState().saldo).toBe(500);
});

test('nothing is sent before the service has sent what it has', async () => {
  signInAs('anna');
  kept.anna = { practice: wallet(15_000) };
  isDown = true;
  await pullReplayState();
  await push();
  expect(asked).not.toContain(PUT);
  isDown = false;
  // This push loads the state first, so the 15,000 arrives on the device and is then sent back
  // unchanged.
  await push();
  expect(practiceOf('anna').state.saldo).toBe(15_000);
  expect(practiceStore.getState().saldo).toBe(15_000);
});

test('settings that are changed while the service is down do not replace the wallet', async () => {
  signInAs('anna');
  kept.anna = { practice: wallet(15_000) };
  isDown = true;
  await pullReplayState();
  // Neither settings nor a started session count as a wallet of the device's own. The balance
  // comes from the service, and the leverage of 50 from here.
  practiceStore.getState().setOrderSettings({ leverage: 50 });
  practiceStore.getState().startSession(0);
  isDown = false;
  await push();
  expect(practiceOf('anna').state).toMatchObject({ saldo: 15_000, totalTrade: 7, leverage: 50 });
  // Ending a session that began before the wallet arrived must not bring back the earlier balance.
  practiceStore.getState().endSession();
  expect(practiceStore.getState()).toMatchObject({ saldo: 15_000, totalTrade: 7, leverage: 50 });
});

test('full storage does not delete the wallet on the service', async () => {
  signInAs('anna');
  kept.anna = { practice: wallet(15_000) };
  fillStorage();
  await pullReplayState();
  await push();
  expect(asked).toContain(PUT);
  // The device could not store the wallet, so the upload falls back on the copy in `pulled`.
  expect(practiceOf('anna').state.saldo).toBe(15_000);
});

test('no practice account reaches another user, in one tab or in two', async () => {
  signInAs('anna');
  kept.anna = { practice: wallet(15_000) };
  await pullReplayState();
  // Scheduled for Anna, but due only after Budi has signed in. It must not go out with either
  // token.
  scheduleReplayStatePush();
  authStore.getState().clear();
  signInAs('budi');
  await vi.advanceTimersByTimeAsync(4000);
  expect(asked).not.toContain(PUT);
  // A user without a wallet starts with 10,000.
  expect(practiceStore.getState().saldo).toBe(10_000);

  // Anna's other tab writes her wallet where Budi's would be.
  localStorage.setItem(PRACTICE_KEY, JSON.stringify(wallet(15_000, 'anna')));
  await push();
  expect(kept.budi).toMatchObject({ practice: null });
  // Even a state from Budi's own account is not believed if its wallet names another owner.
  kept.budi = { practice: wallet(15_000, 'anna') };
  await pullReplayState();
  expect(practiceStore.getState().saldo).toBe(10_000);
});

test("results stay, even if another user's tab overwrites them in storage", async () => {
  signInAs('anna');
  kept.anna = { practice: wallet(15_000) };
  await pullReplayState();
  practiceStore.getState().resetWallet(500);
  localStorage.setItem(PRACTICE_KEY, JSON.stringify(wallet(9_000, 'budi')));
  await push();
  // 500 is what Anna's tab last set, neither Budi's 9,000 from storage nor the 15,000 that was
  // pulled.
  expect(practiceOf('anna').state.saldo).toBe(500);
});

test('an answer that comes after its user has signed out changes nothing', async () => {
  signInAs('anna');
  kept.anna = { practice: wallet(15_000), drafts: { 'BTCUSDT:15': { cursor: 5, total: 9, ts: 1 } } };
  // Not awaited, so that the user changes while the request is under way.
  const pulled = pullReplayState();
  authStore.getState().clear();
  signInAs('budi');
  await pulled;
  expect(practiceStore.getState().saldo).toBe(10_000);
  expect(localStorage.getItem('replay:draft:BTCUSDT:15')).toBeNull();
});

test("another user's position of a replay in storage is not sent, and does not delete the one on the service", async () => {
  signInAs('anna');
  const draft = { cursor: 5, total: 9, ts: 1 };
  kept.anna = { drafts: { 'BTCUSDT:15': draft, 'ETHUSDT:15': draft } };
  await pullReplayState();
  localStorage.setItem('replay:draft:BTCUSDT:15', JSON.stringify({ ...draft, cursor: 7, owner: 'budi' }));
  localStorage.setItem('replay:draft:SOLUSDT:15', JSON.stringify({ ...draft, owner: 'budi' }));
  expect(readReplayPosition('BTCUSDT', '15', [])).toBeUndefined();
  await push();
  // Budi's entry is left out when drafts are read, so Anna's cursor of 5 from `pulled` shows
  // through instead of his 7.
  expect(kept.anna).toMatchObject({ drafts: { 'BTCUSDT:15': draft, 'ETHUSDT:15': draft } });
  expect(JSON.stringify(kept.anna)).not.toContain('SOLUSDT');
});

test('of two positions of a replay, the newer one counts', async () => {
  signInAs('anna');
  const draft = (cursor: unknown, ts?: number) => ({ cursor, total: 9, ts });
  const here = { old: draft(1, 1000), same: draft(1, 1000) };
  for (const [id, own] of Object.entries(here)) localStorage.setItem(`replay:draft:${id}`, JSON.stringify(own));
  kept.anna = { drafts: { old: draft(2, 2000), same: draft(2, 1000), new: draft(2), odd: draft('2', 1), none: null } };
  await pullReplayState();
  const cursorOf = (id: string) => JSON.parse(localStorage.getItem(`replay:draft:${id}`) ?? '{}').cursor;
  // The later time wins, and on a tie the device keeps its own, hence 2 and 1. A position without
  // a time is accepted where the device has none. A cursor that is text, or an entry that is null,
  // is not stored.
  expect(['old', 'same', 'new', 'odd', 'none'].map(cursorOf)).toEqual([2, 1, 2, undefined, undefined]);
});

test('price histories are listed without their bars, newest first, and ten changes are sent once', async () => {
  signInAs('anna');
  const bar = { time: 1, open: 1, high: 1, low: 1, close: 1, volume: 1 };
  const dataset = { exchange: 'bybit', tf: '60', bars: [bar, bar] } as const;
  await replayDatasetStore.save({ ...dataset, key: 'BTCUSDT:60', symbol: 'BTCUSDT', savedAt: 1 });
  await replayDatasetStore.save({ ...dataset, key: 'ETHUSDT:60', symbol: 'ETHUSDT', savedAt: 2 });
  await replayDatasetStore.save({ ...dataset, key: 'SOLUSDT:60', symbol: 'SOLUSDT', savedAt: 3 });
  await replayDatasetStore.remove('SOLUSDT:60');
  expect(await replayDatasetStore.has('SOLUSDT:60')).toBe(false);
  // With the call inside `push()`, this makes ten.
  for (let change = 0; change < 9; change += 1) scheduleReplayStatePush();
  await push();
  expect(asked.filter((operation) => operation === PUT)).toHaveLength(1);
  const { exchange, tf } = dataset;
  expect(kept.anna).toMatchObject({
    datasets: [
      { key: 'ETHUSDT:60', symbol: 'ETHUSDT', exchange, tf, barCount: 2, savedAt: 2 },
      { key: 'BTCUSDT:60', symbol: 'BTCUSDT', exchange, tf, barCount: 2, savedAt: 1 },
    ],
  });
  // `close` is a field of every bar, so its absence shows that no bars were sent.
  expect(JSON.stringify(kept.anna)).not.toContain('close');
  await pullReplayState();
  expect(cloudReplayDataset('btcusdt', '60')?.barCount).toBe(2);
  expect(cloudReplayDataset('btcusdt', '15')).toBeUndefined();
});
