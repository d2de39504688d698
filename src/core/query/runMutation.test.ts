// @vitest-environment happy-dom
import { QueryObserver } from '@tanstack/react-query';
import { beforeEach, expect, test, vi } from 'vitest';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { pairConflictStore } from '#core/stores/pairConflictStore';
import { reauthDialogStore } from '#core/stores/reauthDialogStore';
import { toast, toastStore } from '#core/stores/toastStore';
import { defineMutation } from './defineMutation';
import { queryClient } from './queryClient';
import { runMutation } from './runMutation';

/**
 * The code lies two `detail` levels deep. The table below also has an error with just one level,
 * whose code must not open a dialog.
 */
const refusal = (status: number, code: string) => ({ status, detail: { detail: { error: { code, message: '' } } } });

/** The toasts and dialogs that the user sees, as text. */
const seen = () => [
  ...toastStore.getState().toasts.map(({ variant, message }) => `${variant}: ${message}`),
  ...(reauthDialogStore.getState().open ? [`reauth: ${reauthDialogStore.getState().mode}`] : []),
  ...(pairConflictStore.getState().conflict ? ['pair conflict'] : []),
];

// The stores outlive a test, and `seen` reads all three, so leftovers would count as a second
// report.
beforeEach(() => {
  signInAs('ana');
  toast.clear();
  reauthDialogStore.getState().close();
  pairConflictStore.setState({ conflict: null });
});

// Each row pairs an error with the one thing that may be seen for it; a dialog together with a
// toast would fail. For the 502 with an HTML page the text has to say that the order may still go
// through, because a gateway cannot tell what the service did.
test.each([
  [refusal(409, 'PAIR_ALREADY_ACTIVE'), 'pair conflict'],
  [refusal(403, 'REAUTH_REQUIRED'), 'reauth: reauth'],
  [refusal(403, 'TWOFA_SETUP_REQUIRED'), 'reauth: setup2fa'],
  [{ status: 403, detail: { error: { code: 'TWOFA_SETUP_REQUIRED' } } }, 'error: Gagal membatalkan order'],
  [refusal(409, 'MINE'), 'info: mine'],
  [{ status: 429, detail: '' }, expect.stringContaining('error: Terlalu banyak permintaan')],
  [{ status: 404, detail: '' }, 'error: Gagal membatalkan order'],
  [{ status: 502, detail: '<h1>Bad gateway</h1>' }, expect.stringContaining('MUNGKIN tetap berjalan')],
  [new TypeError('Failed to fetch'), expect.stringContaining('error: Koneksi terputus')],
])('a failure is reported once, in the most fitting way: %j', async (error, told) => {
  const steps: string[] = [];
  const order = defineMutation({
    before: () => steps.push('before'),
    takeBack: () => steps.push('taken back'),
    request: () => Promise.reject(error),
    reauth: 'aksiUang.reauthPasangOrder',
    // Returning true means that the failure has been dealt with here: no other toast follows, and
    // `takeBack` is not called, as the expected steps show.
    treats(failure) {
      if (!JSON.stringify(failure).includes('MINE')) return false;
      toast.info('mine');
      return true;
    },
    failure: 'aksiUang.gagalBatalkanOrder',
  });
  // The caller gets the very same error object, so it can still examine the status or code after
  // the report.
  await expect(runMutation(order, undefined)).rejects.toBe(error);
  expect(seen()).toEqual([told]);
  expect(steps).toEqual(['before', ...(told === 'info: mine' ? [] : ['taken back'])]);
});

test('another try takes back what was said about the last refusal of the same thing, and only that', async () => {
  // Used up in order: BTC is refused, ETH is refused, and the third try finds the list empty and
  // succeeds. Only the first toast for BTC may disappear, which leaves the one for ETH and the
  // success.
  const outcomes = [refusal(400, 'BOT_PAUSED'), refusal(400, 'EMERGENCY_ACTIVE')];
  const order = defineMutation({
    oneAtATime: (pair: string) => [pair],
    async request() {
      const outcome = outcomes.shift();
      if (outcome) throw outcome;
    },
    about: (pair, text) => `${pair} ${text}`,
    success: 'aksiUang.orderDibatalkan',
    failure: 'aksiUang.gagalBatalkanOrder',
  });
  for (const pair of ['BTC', 'ETH', 'BTC']) await runMutation(order, pair).catch(() => {});
  expect(seen()).toEqual([expect.stringContaining('error: ETH'), expect.stringContaining('success: BTC')]);
});

test('a mutation that opens no dialog for a fresh sign-in reports the refusal in a toast', async () => {
  const request = () => Promise.reject(refusal(403, 'REAUTH_REQUIRED'));
  const change = defineMutation({ request, reauth: false, failure: 'aksiGagal.simpanSetelan' });
  await expect(runMutation(change, undefined)).rejects.toMatchObject({ status: 403 });
  expect(seen()).toEqual(['error: Gagal simpan setelan']);
});

// With 404, 409 or 410 the service's data differs from what the user saw, so the list is behind. A
// 422 objects to the request itself and says nothing about the list.
test.each([
  [404, true],
  [409, true],
  [410, true],
  [422, false],
])('a refusal with %i marks the cached list as outdated: %s', async (status, isBehind) => {
  // Nothing observes this entry, so invalidating it starts no refetch and the mark stays readable.
  // The shorter key `['alerts']` reaches it as a prefix.
  queryClient.setQueryData(['alerts', 'list'], 'with the one that has gone');
  const remove = defineMutation({ request: () => Promise.reject({ status, detail: '' }), invalidates: [['alerts']] });
  await expect(runMutation(remove, undefined)).rejects.toMatchObject({ status });
  expect(queryClient.getQueryState(['alerts', 'list'])?.isInvalidated).toBe(isBehind);
});

test('a lost answer is never reported as a failure, even if the text is made from the error', async () => {
  // `fetch` rejects with a `TypeError` when the connection breaks, which leaves open whether the
  // order arrived. The mutation's own text would claim a failure, so it must give way.
  const order = defineMutation({ request: () => Promise.reject(new TypeError('cut')), failure: () => 'ORDER GAGAL' });
  await expect(runMutation(order, undefined)).rejects.toThrow('cut');
  expect(seen()).toEqual([expect.stringContaining('MUNGKIN')]);
});

test('an error of the client after the service has acted does not look like a failure', async () => {
  const report = vi.fn();
  vi.stubGlobal('reportError', report);
  const send = defineMutation({
    request: async () => 'accepted',
    success() {
      throw new Error('a field is missing');
    },
    failure: 'aksiGagal.simpanPreferensi',
  });
  // The promise resolves although `success` throws. A rejection would make an accepted request
  // look failed and tempt the user to send it again.
  await expect(runMutation(send, undefined)).resolves.toBe('accepted');
  expect(seen()).toEqual([]);
  expect(report).toHaveBeenCalledOnce();
});

test('an error of the client before the request does not keep it from being sent', async () => {
  const report = vi.fn();
  vi.stubGlobal('reportError', report);
  const steps: string[] = [];
  const order = defineMutation({
    before() {
      throw new Error('no list');
    },
    takeBack: () => steps.push('taken back'),
    async request() {
      steps.push('sent');
      throw refusal(400, 'ORDER_REJECTED');
    },
  });
  await expect(runMutation(order, undefined)).rejects.toMatchObject({ status: 400 });
  // `takeBack` runs even though `before` threw, so it has to cope with a `before` that did not
  // finish.
  expect(steps).toEqual(['sent', 'taken back']);
  expect(report).toHaveBeenCalledOnce();
});

test.each([
  ['answer', async () => 'Profile of ana'],
  ['refusal', () => Promise.reject(refusal(409, 'BOT_PAUSED'))],
])('nothing of a late %s reaches the next user', async (_, outcome) => {
  const save = defineMutation({
    async request() {
      // The user changes in the middle of the request: it was sent for ana, but its outcome
      // arrives while budi is signed in.
      authStore.getState().clear();
      signInAs('budi');
      return outcome();
    },
    succeeded: (answer: string) => queryClient.setQueryData(['profile', 'user'], answer),
    success: (answer) => answer,
    failure: 'aksiGagal.simpanPreferensi',
  });
  await runMutation(save, undefined).catch(() => {});
  expect(seen()).toEqual([]);
  // Without this check a toast could be held back while `succeeded` still puts ana's profile into
  // budi's cache.
  expect(queryClient.getQueryData(['profile', 'user'])).toBeUndefined();
});

test('a mutation with `waits` ends after its queries are refetched', async () => {
  const list = { queryKey: ['orders', 'pending', null], queryFn: vi.fn(async () => 'list'), staleTime: 60_000 };
  // Invalidation refetches only queries that are observed. The long `staleTime` rules out any
  // other reason for a second request.
  const leave = new QueryObserver(queryClient, list).subscribe(() => {});
  await queryClient.fetchQuery(list);
  const cancel = defineMutation({ request: async () => null, invalidatesAnyway: [['orders']], waits: true });
  await runMutation(cancel, undefined);
  // The observer and `fetchQuery` share the first request; the second comes from the invalidation.
  expect(list.queryFn).toHaveBeenCalledTimes(2);
  expect(queryClient.isFetching()).toBe(0);
  // All tests share one `queryClient`, and an observer left behind would keep its query active for
  // later ones.
  leave();
});

test('a list that never answers delays the end of a mutation by five seconds at most', async () => {
  vi.useFakeTimers();
  const list = { queryKey: ['orders'], queryFn: () => new Promise<string>(() => {}) };
  const leave = new QueryObserver(queryClient, list).subscribe(() => {});
  const cancel = defineMutation({ request: async () => 'done', invalidates: [['orders']], waits: true });
  // Awaited only after the time has been advanced: with fake timers the limit would never pass by
  // itself, and the test would hang.
  const outcome = runMutation(cancel, undefined);
  await vi.advanceTimersByTimeAsync(5_000);
  expect(await outcome).toBe('done');
  leave();
  vi.useRealTimers();
});

// A 504 without a code leaves open whether the zone was created, and a single refetch might come
// before the service has finished.
test('after a gateway timeout lists are refetched several times, as long as the user is signed in', async () => {
  vi.useFakeTimers();
  const list = { queryKey: ['zones', 'list'], queryFn: vi.fn(async () => 'zones'), staleTime: 60_000 };
  const leave = new QueryObserver(queryClient, list).subscribe(() => {});
  // Gives the total number of requests so far, not those of the time just advanced.
  const asked = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    return list.queryFn.mock.calls.length;
  };
  const create = defineMutation({
    request: () => Promise.reject({ status: 504, detail: '' }),
    invalidates: [['zones']],
  });
  expect(await asked(0)).toBe(1);
  runMutation(create, undefined).catch(() => {});
  // The elements are evaluated in order: one refetch at once, another within the next 3 seconds.
  expect([await asked(0), await asked(3_000)]).toEqual([2, 3]);
  authStore.getState().clear();
  signInAs('budi');
  // Counted after the change of user, so that requests set off by the change itself do not matter;
  // the next 30 seconds must add none.
  const before = await asked(0);
  expect(await asked(30_000)).toBe(before);
  leave();
  vi.useRealTimers();
});
