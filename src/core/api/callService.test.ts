import { expect, test } from 'vitest';
import { stubService } from '#core/http/stubService';
import { listAlerts } from './alerts';
import { getExchanges } from './market';

test('a missing row does not take the others with it', async () => {
  const rows = [null, { id: 'bybit' }, null, { id: 'okx' }];
  stubService({ 'GET /markets/exchanges': () => [...rows], 'GET /alerts': () => ({ items: rows }) });
  expect(await getExchanges()).toEqual([{ id: 'bybit' }, { id: 'okx' }]);
  expect(await listAlerts(null)).toEqual({ items: [{ id: 'bybit' }, { id: 'okx' }] });
});

test('what should be a list and is none counts as no answer', async () => {
  stubService({ 'GET /markets/exchanges': () => ({ message: 'Be back soon' }) });
  await expect(getExchanges()).rejects.toThrow('no list');
});
