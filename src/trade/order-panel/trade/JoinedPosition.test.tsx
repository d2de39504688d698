// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { stubService } from '#core/http/stubService';
import { signInAs } from '#core/session/fakeSession';
import type { OrderRequest } from '#records/trading';
import { JoinedPosition } from './JoinedPosition';

/**
 * A long market order. The position below copies it, so the two match in pair, exchange, direction
 * and source.
 */
const order: OrderRequest = {
  ...{ pair: 'BTCUSDT', exchange: 'bybit', source: 'MANUAL', direction: 'long', type: 'market', qty: '0.1' },
  ...{ price: null, leverage: 5, sl_price: '60000', tp_price: null },
};

test('whoever adds to a position is told that its stop goes with the order, and nobody else', async () => {
  // The trailing zero in "1.50" matters: the note is expected to say "1.5 BTC".
  const position = { ...order, id: 'p1', qty: '1.50', entry_price: '64000' };
  // The AUTO position comes first, so a search that ignored the source would find 7 instead of
  // 1.5.
  stubService({
    'GET /profile': () => ({ role: 'admin' }),
    'GET /profile/api-credentials': () => ({ items: [] }),
    'GET /positions': () => [{ ...position, source: 'AUTO', qty: '7' }, position],
  });
  signInAs('ana');
  // Drawn as a long order first, then as a short one, which joins nothing and must leave the page
  // empty.
  const { page, show } = await draw(<JoinedPosition order={order} base="BTC" />);
  await act(() => vi.waitFor(() => expect(page.textContent).toContain('1.5 BTC')));
  await show(<JoinedPosition order={{ ...order, direction: 'short' }} base="BTC" />);
  expect(page.textContent).toBe('');
});
