// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { toast, toastStore } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { ZoneRequest } from '#records/zones';
import { type InstallZone, useInstallZone } from './useInstallZone';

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

let installing: InstallZone;
let asked: string[];

function Panel() {
  installing = useInstallZone();
  return null;
}

beforeEach(async () => {
  vi.useFakeTimers();
  asked = stubService({
    'GET /zones?kind=zone': () => ({ items: [{ id: 'old', ...zone }] }),
    'GET /profile': () => ({}),
    'GET /profile/risk-overrides': () => ({}),
    'POST /zones': () => ({}),
  });
  signInAs('ana');
  await draw(<Panel />);
});

afterEach(async () => {
  await clearPage();
  toast.clear();
  authStore.getState().clear();
  queryClient.clear();
  vi.useRealTimers();
});

test.each([
  { minutes: 4, sent: 1 },
  { minutes: 6, sent: 0 },
])(
  'a zone may be replaced within five minutes of the press: after $minutes minutes, $sent zones are sent',
  async ({ minutes, sent }) => {
    await act(async () => {
      installing.install(zone, () => {});
    });
    await act(() => vi.advanceTimersByTimeAsync(100));
    vi.setSystemTime(Date.now() + minutes * 60_000);
    await act(async () => installing.prompt?.answer(true));
    await act(() => vi.advanceTimersByTimeAsync(100));
    expect(asked.filter((operation) => operation === 'POST /zones')).toHaveLength(sent);
    const told = toastStore.getState().toasts.map(({ message }) => message);
    expect(told.includes(translate('orderPanel.orderHeldUp'))).toBe(sent === 0);
  },
);
