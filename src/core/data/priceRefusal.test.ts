// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { queryClient } from '#core/query/queryClient';
import { tickerQuery } from './market';
import { priceRefusal } from './priceRefusal';

// The stop lies 0.6 from the confirmed price, so a move of 0.2 is allowed: 0.05 passes and 0.3 is
// refused. An unchanged price is still refused at 20 s old.
test.each([
  [30.05, 5, null],
  [30.3, 5, 'terlalu jauh'],
  [30, 20, 'belum masuk'],
])('an order confirmed at 30 is traded only near that, at a current price: %d, %i s old', (now, age, reason) => {
  const key = [...tickerQuery('AVAXUSDT', 'bybit').queryKey];
  queryClient.setQueryData(key, { last_price: now }, { updatedAt: Date.now() - age * 1000 });
  const refusal = priceRefusal({ pair: 'AVAXUSDT', exchange: 'bybit', price: 30, stop: 29.4 });
  // A null reason stays null, which expects no refusal.
  expect(refusal).toEqual(reason && expect.stringContaining(reason));
});
