import { getExchanges } from '#core/api/markets';
import { defineQuery } from './defineQuery';

export const exchangesQuery = () =>
  defineQuery({ key: ['markets', 'exchanges'], fetch: getExchanges, gate: 'none', staleTime: 30 * 60_000 });
