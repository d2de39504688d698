// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { runMutation } from '#core/query/runMutation';
import { signInAs } from '#core/session/fakeSession';
import { toast, toastStore } from '#core/stores/toastStore';
import type { NewCredential } from '#records/exchangeKeys';
import type { ManualSignalRequest } from '#records/signals';
import { deleteCredentialMutation, saveCredentialMutation, testCredentialMutation } from './exchangeKeys';
import { tickerQuery } from './market';
import { markAllNotificationsReadMutation } from './notifications';
import {
  avatarQuery,
  deleteAvatarMutation,
  profileQuery,
  skipOnboardingMutation,
  updateProfileMutation,
} from './profile';
import { linkTelegramMutation } from './security';
import { sendManualSignalMutation } from './signals';
import { createZoneMutation, sendZoneDigestMutation } from './zones';

// Session, cache and toasts are shared by the tests here. A toast or price left over from one
// would change the outcome of the next.
beforeEach(() => {
  signInAs('ana');
  queryClient.clear();
  toast.clear();
});

const key = { exchange: 'bybit', mode: 'live' } as const;
/**
 * The secret of one letter is below `SHORTEST_SECRET`. Otherwise the "s" in "Key tersimpan" would
 * be blanked out and the expected toasts would not match.
 */
const newKey: NewCredential = { ...key, api_key: 'k', api_secret: 's', passphrase: null };
const signal: ManualSignalRequest = {
  mode: 'pending',
  symbol: 'BTCUSDT',
  direction: 'BUY',
  entry: 80_000,
  sl: 78_000,
  tps: [84_000],
  leverage: 5,
};
/**
 * These terms agree with `TERMS`: 2.0 percent is 0.02, and the free manual slot of bybit holds
 * 5000. The price equals the signal's entry. A signal therefore passes the checks unless a test
 * changes something.
 */
const shown = { exchange: 'bybit', risk: 0.02, balance: 5_000, price: 80_000 };

/**
 * One object answers three different requests; each reader takes the fields it knows.
 */
const TERMS = {
  preferred_exchange: 'bybit',
  risk_pct_per_trade: '2.0',
  per_exchange_slot_free: { bybit: { manual: '5000' } },
};
/** Requests that read the terms of signals and zones. */
const answersWith = (terms: () => object) => ({
  'GET /profile': terms,
  'GET /profile/risk-overrides': terms,
  'GET /profile/equity-summary': terms,
});

/** Actions of the client, each with the operation that it calls. */
const actions = {
  'saving a key': ['POST /profile/api-credentials', () => runMutation(saveCredentialMutation, newKey)],
  'deleting a key': [
    'DELETE /profile/api-credentials/bybit/live?slot_type=single_or_manual',
    () => runMutation(deleteCredentialMutation, key),
  ],
  'testing a key': ['POST /api-keys/test', () => runMutation(testCredentialMutation, key)],
  'linking Telegram': ['POST /auth/telegram/link', () => runMutation(linkTelegramMutation, { link_token: 't' })],
  'sending a digest': ['POST /zones/alert-digest', () => runMutation(sendZoneDigestMutation, 'BTCUSDT')],
  'marking all read': [
    'PATCH /notifications/inbox/read-all',
    () => runMutation(markAllNotificationsReadMutation, undefined),
  ],
  'skipping the onboarding': ['POST /onboarding/skip', () => runMutation(skipOnboardingMutation, undefined)],
  'sending a signal': ['POST /signal/manual', () => runMutation(sendManualSignalMutation, { signal, shown })],
} as const;

/**
 * The terms are answered for each action, though only the signal needs them: it reads them before
 * it is sent.
 */
async function perform(name: keyof typeof actions, answer: object): Promise<void> {
  const [operation, run] = actions[name];
  stubService({ ...answersWith(() => TERMS), [operation]: () => answer });
  await run();
}

// Each row gives the action, the service's answer and the full list of toasts in order, so one
// toast too many fails as well. The rows cover answers that succeed as requests but report a
// failure, blank or absent messages that need the client's own words, and a latency of 0, which
// must still show. Linking Telegram can give two toasts: the link worked, but the sync after it
// didn't.
test.each<[keyof typeof actions, object, readonly unknown[]]>([
  ['saving a key', { verdict: 'ok', message: 'Key tersimpan' }, ['success: Key tersimpan']],
  ['saving a key', { verdict: 'ok', message: ' ' }, ['success: API key tersimpan.']],
  ['saving a key', { verdict: 'env_mismatch', message: 'Ini key demo' }, ['error: Ini key demo']],
  ['saving a key', { verdict: 'invalid' }, ['error: Gagal simpan API key']],
  ['deleting a key', { deleted: true }, ['success: API key BYBIT live dihapus.']],
  ['deleting a key', { deleted: false }, ['info: Tidak ada API key BYBIT live.']],
  ['testing a key', { ok: true, ...key, latency_ms: 0 }, ['success: BYBIT live OK (0ms)']],
  ['testing a key', { ok: true, ...key, latency_ms: null }, ['success: BYBIT live OK']],
  ['testing a key', { ok: false, ...key, message: 'IP ditolak' }, ['error: IP ditolak']],
  ['testing a key', { ok: false, ...key, message: '' }, ['error: Test gagal.']],
  [
    'linking Telegram',
    { was_already_linked: true, username: 'ana', sync_ok: true },
    ['info: Akun Telegram Anda sudah terhubung. Tidak ada perubahan.'],
  ],
  ['linking Telegram', { was_already_linked: false, username: 'ana' }, ['success: Telegram terhubung (@ana).']],
  [
    'linking Telegram',
    { was_already_linked: false, username: '', sync_ok: false },
    ['success: Telegram terhubung.', expect.stringContaining('error: Telegram tersambung, tapi')],
  ],
  [
    'sending a digest',
    { sent: true, symbol: 'BTCUSDT', zone_count: 4 },
    ['success: Digest BTCUSDT terkirim (4 zona H1/H4)'],
  ],
  [
    'sending a digest',
    { sent: false, symbol: 'BTCUSDT' },
    [expect.stringContaining('error: Digest BTCUSDT gagal terkirim')],
  ],
  ['marking all read', { updated: 3 }, ['success: 3 notifikasi ditandai terbaca.']],
  ['marking all read', {}, []],
  ['skipping the onboarding', {}, ['info: Onboarding di-skip. Semuanya bisa diatur nanti di API Keys dan Settings.']],
  ['sending a signal', { mode: 'one-shot' }, ['success: BTCUSDT: Signal dieksekusi']],
  [
    'sending a signal',
    { mode: 'pending', idempotent_replay: true },
    ['success: BTCUSDT: Pending signal tersimpan (replay cached)'],
  ],
])('the toast for %s matches the answer: %j', async (name, answer, told) => {
  await perform(name, answer);
  expect(toastStore.getState().toasts.map(({ variant, message }) => `${variant}: ${message}`)).toEqual(told);
});

/** Whether the cached answers with these keys are marked as outdated. */
const isOld = (...keys: readonly string[][]) =>
  keys.map((queryKey) => queryClient.getQueryState(queryKey)?.isInvalidated);

// The last column tells whether the list must be outdated afterwards. A refused or failed key
// comes with a successful request too, so `changedNothing` has to make the difference.
test.each<[keyof typeof actions, object, boolean]>([
  ['saving a key', { verdict: 'ok' }, true],
  ['saving a key', { verdict: 'invalid' }, false],
  ['testing a key', { ok: true, ...key }, true],
  ['testing a key', { ok: false }, false],
])('%s refetches the list of keys only if the key is valid: %j', async (name, answer, old) => {
  // Nothing on a screen uses this entry, so it is only marked as outdated, and the mark is still
  // there to be checked.
  queryClient.setQueryData(['credentials'], { items: [] });
  await perform(name, answer);
  expect(isOld(['credentials'])).toEqual([old]);
});

test('a new exchange shows on every screen at once, and data that depends on the old one is outdated', async () => {
  // Only the change itself is answered here, so the new exchange can't come from reading the
  // profile again.
  stubService({ 'PATCH /profile': () => ({ preferred_exchange: 'okx' }) });
  const dependent = [
    ['markets', 'ticker', 'BTCUSDT'],
    ['positions', 'bybit'],
  ];
  // The content doesn't matter, only whether the entry gets marked. Neither key belongs to the
  // profile: the change of exchange must reach prices and positions as well.
  for (const queryKey of dependent) queryClient.setQueryData(queryKey, 'of bybit');
  await runMutation(updateProfileMutation, { preferred_exchange: 'okx' });
  expect(queryClient.getQueryData(profileQuery().queryKey)?.preferred_exchange).toBe('okx');
  expect(isOld(...dependent)).toEqual([true, true]);
});

const zone = {
  symbol: 'BTCUSDT',
  direction: 'BUY',
  zone_low: 79_000,
  zone_high: 80_000,
  tf: 'H1',
  wick_filter: true,
  tp_mode: 'fixed',
  rr: '1:2',
} as const;

// Each row changes one of the `TERMS` and names a part of the expected refusal, or null if both
// must be sent. The limit for the balance is a tenth: 12000 / 5000 - 1 is 1.4 and stops the order,
// while 4900 / 5000 - 1 is -0.02 and passes. A risk of 8 percent is 0.08 instead of 0.02, and for
// the risk any difference counts. With null in place of a change, the service answers 503, which
// must stop the order too.
test.each([
  ['the exchange has changed elsewhere', { preferred_exchange: 'okx' }, 'OKX'],
  ['the risk has changed elsewhere', { risk_pct_per_trade: '8' }, 'Risikomu'],
  [
    'the balance has grown by a position that was closed',
    { per_exchange_slot_free: { bybit: { manual: '12000' } } },
    'Saldomu',
  ],
  ['the service does not say', null, 'tidak menjawab'],
  ['the balance has moved a little', { per_exchange_slot_free: { bybit: { manual: '4900' } } }, null],
])('a signal or zone is sent only on the terms beside it: %s', async (_, change, reason) => {
  const send = () => ({});
  // The returned list records the operations that were asked for, in the form "POST /zones".
  const asked = stubService({
    ...answersWith(() => (change ? { ...TERMS, ...change } : new Response('', { status: 503 }))),
    'POST /signal/manual': send,
    'POST /zones': send,
  });
  vi.useFakeTimers();
  // `allSettled` takes up both rejections at once, so neither is unhandled while the time moves
  // on, and one refusal doesn't hide the outcome of the other.
  const outcomes = Promise.allSettled([
    runMutation(sendManualSignalMutation, { signal, shown }),
    runMutation(createZoneMutation, { zone, shown }),
  ]);
  // Fake time lets the reading of the terms come to its end, also when the service fails, without
  // a real wait.
  await vi.advanceTimersByTimeAsync(5_000);
  for (const outcome of await outcomes)
    expect(outcome).toMatchObject(reason ? { reason: { detail: expect.stringContaining(reason) } } : { value: {} });
  // Reading the terms uses GET, so only orders are counted: both must have gone out or neither.
  expect(asked.filter((operation) => operation.startsWith('POST'))).toHaveLength(reason ? 0 : 2);
  vi.useRealTimers();
});

test('a signal is not traded at once if its price runs away while the terms are read', async () => {
  const asked = stubService(
    answersWith(() => {
      // The price changes while the terms are being answered, after the mutation has started and
      // before its POST. It falls from 80000 to 79000, half of the way to the stop loss at 78000.
      // Only a check made after that reading can notice it. Spreading the key drops the data type
      // it carries, so that a record with the price alone is accepted.
      queryClient.setQueryData([...tickerQuery('BTCUSDT', 'bybit').queryKey], { last_price: 79_000 });
      return TERMS;
    }),
  );
  const sending = runMutation(sendManualSignalMutation, { signal: { ...signal, mode: 'one-shot' }, shown });
  await expect(sending).rejects.toMatchObject({ detail: expect.stringContaining('terlalu jauh') });
  // The refusal must come from the client, before anything is traded.
  expect(asked).not.toContain('POST /signal/manual');
});

test('a signal that the service did not trade again is refused', async () => {
  // The price equals the entry, so the check of the distance passes and the refusal can only come
  // from the answer.
  queryClient.setQueryData([...tickerQuery('BTCUSDT', 'bybit').queryKey], { last_price: 80_000 });
  // A replay means that the service repeated an earlier answer. For a pending signal that is a
  // success, as the table of toasts shows, but for `one-shot` it must not look like a new trade.
  const answer = { mode: 'one-shot', idempotent_replay: true };
  stubService({ ...answersWith(() => TERMS), 'POST /signal/manual': () => answer });
  const sending = runMutation(sendManualSignalMutation, { signal: { ...signal, mode: 'one-shot' }, shown });
  await expect(sending).rejects.toMatchObject({ detail: expect.stringContaining('tidak dieksekusi lagi') });
});

test('a removed picture is gone at once', async () => {
  stubService({ 'DELETE /profile/avatar': () => ({}) });
  // The picture is in the cache first, as if a screen had shown it.
  queryClient.setQueryData(avatarQuery().queryKey, { version: '1', data_url: 'data:,', size_bytes: 1 });
  await runMutation(deleteAvatarMutation, undefined);
  // The entry itself must remain, with null for the picture: a missing entry would give undefined
  // and fail here.
  expect(queryClient.getQueryData(avatarQuery().queryKey)?.data_url).toBeNull();
});

/** Repeating these is harmless: they store what they are given, or only read. */
const IS_HARMLESS = /^(save|set|update|toggle|complete|skip|dismiss|parse|test|uploadAvatar)/;

// Goes through the exports of this folder and its subfolders, so a new mutation is covered without
// being listed here. It is found by its name, which has to end in `Mutation`. One that isn't
// harmless needs `oneAtATime`; `deleteCredentialMutation` has it, while `testCredentialMutation`
// passes by its name.
test('every mutation ignores the second click of a double click, unless repeating it is harmless', async () => {
  const files = import.meta.glob<Readonly<Record<string, unknown>>>(['./**/*.{ts,tsx}', '!**/*.test.*'], {
    eager: true,
  });
  const unguarded = Object.values(files)
    .flatMap((file) => Object.entries(file))
    .filter(([name]) => name.endsWith('Mutation') && !IS_HARMLESS.test(name))
    .filter(([, made]) => {
      // Functions that make a mutation for an id are called twice with the same id, as two renders
      // would do. They pass only if they return the same record both times.
      const [first, second] = typeof made === 'function' ? [made('id'), made('id')] : [made, made];
      // A record that is made for each call does not know of the first press.
      return !first.oneAtATime || first !== second;
    })
    .map(([name]) => name);
  // Comparing names instead of a count lets a failure say which mutations are unguarded.
  expect(unguarded).toEqual([]);
});

test('a change without an answer is given up after 30 seconds, and not reported as a failure', async () => {
  vi.useFakeTimers();
  // The service never answers: the promise ends only when the client aborts the request, and then
  // with the client's own reason.
  stubService({
    'POST /onboarding/skip': ({ signal }) =>
      new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  });
  // The expectation is attached before the time moves, so that the rejection is already handled
  // when it comes.
  const outcome = expect(runMutation(skipOnboardingMutation, undefined)).rejects.toThrow('No answer');
  // After 29 seconds nothing may be said yet; the next second reaches the limit of 30.
  await vi.advanceTimersByTimeAsync(29_000);
  expect(toastStore.getState().toasts).toEqual([]);
  await vi.advanceTimersByTimeAsync(1_000);
  await outcome;
  // Exactly one toast is expected. It says that the change may still be going on, since without an
  // answer the client can't know whether it was made.
  expect(toastStore.getState().toasts).toMatchObject([{ message: expect.stringContaining('MUNGKIN tetap berjalan') }]);
  vi.useRealTimers();
});
