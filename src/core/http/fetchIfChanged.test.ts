// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { apiRequest } from './apiRequest';

test('an answer that has not changed is not sent again, and stays the same', async () => {
  let trades = ['first'];
  const sent: number[] = [];
  // The number of trades serves as the version, so adding a trade changes the ETag from `"1"` to
  // `"2"`.
  vi.stubGlobal('fetch', async (_: string, { headers }: RequestInit) => {
    const ETag = `"${trades.length}"`;
    const isKnown = new Headers(headers).get('If-None-Match') === ETag;
    sent.push(isKnown ? 304 : 200);
    return isKnown ? new Response(null, { status: 304 }) : Response.json({ trades }, { headers: { ETag } });
  });
  const ask = () => apiRequest('/api/v1/journal/log', { keepsCopy: true });
  // The second answer is a 304 without a body, so its trades can only come from the kept copy.
  expect([await ask(), await ask()]).toEqual([{ trades }, { trades }]);
  trades = ['first', 'second'];
  expect(await ask()).toEqual({ trades });
  expect(sent).toEqual([200, 304, 200]);
});
