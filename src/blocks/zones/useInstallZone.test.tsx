// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { pause } from '#base/pause';
import { zonesQuery } from '#core/data/zones';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { toast, toastStore } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { ZoneRequest } from '#records/zones';
import { type InstallZone, useInstallZone } from './useInstallZone';

/**
 * Serves as the request and, with an id added, as the zone that the service already has. Both
 * therefore have the same symbol, which is what makes the hook ask.
 */
const zone: ZoneRequest = {
  symbol: 'BTCUSDT',
  direction: 'BUY',
  zone_low: 60_000,
  zone_high: 61_000,
  wick_filter: true,
  expire_hours: 48,
  tf: 'M15',
  leverage: 5,
  tp_mode: 'fixed',
  rr: '1:2',
};

/**
 * Replaced at each render of `Panel`. Read it again after an `act`, since an older object still
 * has the previous `prompt`.
 */
let installing: InstallZone;
let asked: string[];
/**
 * The stubbed GET reads this when its 50 ms are over, not when the request starts. Assigning a new
 * list changes what the next answer contains.
 */
let own: readonly object[];
let show: Awaited<ReturnType<typeof draw>>['show'];

function Panel() {
  useServiceQuery(zonesQuery({ kind: 'zone' }));
  installing = useInstallZone(null);
  return null;
}

beforeEach(async () => {
  // Comes before drawing, so that the stub's pause and the hook's times run on the fake clock.
  vi.useFakeTimers();
  own = [{ id: 'old', ...zone }];
  asked = stubService({
    'GET /zones?kind=zone': () => pause(50).then(() => ({ items: own })),
    'POST /zones': () => ({}),
  });
  signInAs('ana');
  ({ show } = await draw(<Panel />));
});

// The page goes first, while its timers are still fake. The stores and the query cache outlive a
// test, so they are emptied before the real clock returns.
afterEach(async () => {
  await clearPage();
  // Otherwise the next press would count as the double click of this one.
  await vi.advanceTimersByTimeAsync(1_000);
  toast.clear();
  authStore.getState().clear();
  queryClient.clear();
  vi.useRealTimers();
});

const sentZones = () => asked.filter((operation) => operation === 'POST /zones');
const told = () => toastStore.getState().toasts.map(({ message }) => message);

test.each([
  { minutes: 4, sent: 1 },
  { minutes: 6, sent: 0 },
])(
  'a zone may be replaced within five minutes of the press: after $minutes minutes, $sent zones are sent',
  async ({ minutes, sent }) => {
    await act(async () => {
      installing.install(zone, () => {});
    });
    // Longer than the stub's 50 ms, so the zones have arrived and the question is open.
    await act(() => vi.advanceTimersByTimeAsync(100));
    // Moves the date without running timers. The hook compares dates, so 4 minutes (240,000 ms)
    // pass as in time and 6 minutes (360,000 ms) as too late.
    vi.setSystemTime(Date.now() + minutes * 60_000);
    // Agreeing starts a second read of the zones, which the next 100 ms let finish.
    await act(async () => installing.prompt?.answer(true));
    await act(() => vi.advanceTimersByTimeAsync(100));
    expect(sentZones()).toHaveLength(sent);
    expect(told().includes(translate('orderPanel.orderHeldUp'))).toBe(sent === 0);
  },
);

test('no zone is sent if the one that it was to replace has traded when the user agrees', async () => {
  await act(async () => {
    installing.install(zone, () => {});
  });
  await act(() => vi.advanceTimersByTimeAsync(100));
  // The old zone disappears between question and answer, so only the second read can notice it.
  own = [];
  await act(async () => installing.prompt?.answer(true));
  await act(() => vi.advanceTimersByTimeAsync(100));
  expect(sentZones()).toHaveLength(0);
  // Compares the whole list, so a further message would fail the test too.
  expect(told()).toEqual([translate('orderPanel.replacedIsGone')]);
});

// The first two values of a row only complete the test's title.
test.each([
  ['is placed', 'has no zone', [], 1, 'BTCUSDT: Zona dibuat'],
  ['is reported as not placed', 'has one', [{ id: 'old', ...zone }], 0, 'belum dipasang'],
])('a zone whose screen is left at once %s if its pair %s', async (_, __, zones, sent, text) => {
  own = [];
  await act(() => vi.advanceTimersByTimeAsync(100));
  // Set after the wait, so the read that the press starts returns this list, whatever the page
  // loaded earlier.
  own = zones;
  await act(async () => {
    installing.install(zone, () => {});
  });
  // Removes the panel before the zones arrive. A free pair needs no question, so its zone is still
  // sent; a taken one can't be asked about and yields a warning.
  await show(null);
  await act(() => vi.advanceTimersByTimeAsync(100));
  expect(sentZones()).toHaveLength(sent);
  expect(told()).toEqual([expect.stringContaining(text)]);
});
