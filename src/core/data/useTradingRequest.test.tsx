// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { pause } from '#base/pause';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { samplePosition } from '#records/samplePosition';
import { positionsQuery } from './trading/positions';
import { useTradingRequest } from './useTradingRequest';

let seen = { isError: false, rows: 0, refetch: (): unknown => null };

function Positions() {
  const positions = useServiceQuery(positionsQuery());
  const { isError, refetch } = useTradingRequest(positions);
  // Copies the outcome of each render, so the tests can read it and call `refetch` from outside
  // the component.
  seen = { isError, rows: positions.data?.length ?? 0, refetch };
  return null;
}

const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(async () => {
  await clearPage();
  // Signs out and empties the cache, so that the next test starts without this user's keys and
  // positions.
  authStore.getState().clear();
  queryClient.clear();
  vi.useRealTimers();
});

test('positions that wait for the keys fail if those fail, and a retry loads the keys', async () => {
  // Reassigned below. The stub calls `keys()` anew for each request, so the later answer takes
  // effect without stubbing again.
  let keys = () => pause(1_000).then(() => new Response('', { status: 503 }));
  stubService({
    'GET /profile': () => ({ role: 'user' }),
    'GET /profile/api-credentials': () => keys(),
    'GET /system/info': () => ({}),
    'GET /positions': () => [samplePosition],
  });
  signInAs('ana');
  await draw(<Positions />);
  await pass(900);
  // The keys take a second to answer, so at 900 ms they are still loading, which does not count as
  // a failure.
  expect(seen.isError).toBe(false);
  await pass(5_000);
  expect(seen.isError).toBe(true);
  keys = async () => Response.json({ items: [{ exchange: 'bybit' }] });
  // While access has failed, `refetch` asks for profile and keys, not for positions. The row
  // expected below shows that positions load by themselves once a key is known.
  await act(async () => seen.refetch());
  await pass(100);
  expect(seen).toMatchObject({ isError: false, rows: 1 });
});

test('a trader who has connected a first key on another device sees positions on coming back to the page', async () => {
  let items: readonly object[] = [];
  stubService({
    'GET /profile': () => ({ role: 'user' }),
    'GET /profile/api-credentials': () => ({ items }),
    'GET /system/info': () => ({}),
    'GET /positions': () => [samplePosition],
  });
  signInAs('ana');
  await draw(<Positions />);
  await pass(1_000);
  // An ordinary user with an empty list of keys has access `none`, so no positions are loaded yet.
  expect(seen.rows).toBe(0);
  items = [{ exchange: 'bybit' }];
  // Stands for coming back to the page. Nothing else prompts a request here, so the row must come
  // from the keys being asked for again.
  window.dispatchEvent(new Event('focus'));
  await pass(100);
  expect(seen.rows).toBe(1);
});
