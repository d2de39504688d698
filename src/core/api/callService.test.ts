/*
 * Checks through two real endpoints, with a stubbed service, how `callService` treats damaged
 * lists.
 */
import { expect, test } from 'vitest';
import { stubService } from '#core/http/stubService';
import { listAlerts } from './alerts';
import { getExchanges } from './market';

// Covers a bare list as well as one under `items`. The spread gives the first endpoint an array of
// its own.
test('a missing row does not remove the others from a list', async () => {
  const rows = [null, { id: 'bybit' }, null, { id: 'okx' }];
  stubService({ 'GET /markets/exchanges': () => [...rows], 'GET /alerts': () => ({ items: rows }) });
  expect(await getExchanges()).toEqual([{ id: 'bybit' }, { id: 'okx' }]);
  expect(await listAlerts(null)).toEqual({ items: [{ id: 'bybit' }, { id: 'okx' }] });
});

// Otherwise the object would reach callers typed as a list.
test('an answer that should be a list and is none counts as a failure', async () => {
  stubService({ 'GET /markets/exchanges': () => ({ message: 'Be back soon' }) });
  await expect(getExchanges()).rejects.toThrow('no list');
});
