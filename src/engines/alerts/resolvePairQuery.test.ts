/*
 * Runs queries through `resolvePairQuery` to show which level answers first and how its candidates
 * are ordered.
 */
import { expect, test } from 'vitest';
import { resolvePairQuery } from './resolvePairQuery';

/**
 * The repeated BTCUSDT must come out once. ETHFDUSD has an empty base, so ETH has to be cut from
 * its symbol.
 */
const catalog = [
  { symbol: 'BTCUSDT', base: 'BTC', name: 'Bitcoin' },
  { symbol: 'BTCUSDT', base: 'BTC', name: 'Bitcoin' },
  { symbol: 'ETHUSDT', base: 'ETH' },
  { symbol: 'ETHFDUSD', base: '' },
  { symbol: '1000PEPEUSDT', base: '1000PEPE' },
  { symbol: 'SOLUSDC', base: 'SOL' },
  { symbol: 'SOLUSDT', base: 'SOL' },
];

test.each([
  [' btc/usdt ', 'exact', 'BTCUSDT'],
  ['$eth', 'base', 'ETHFDUSD ETHUSDT'],
  ['pepe', 'base', '1000PEPEUSDT'],
  ['1000pepe', 'base', '1000PEPEUSDT'],
  ['bitcoin', 'name', 'BTCUSDT'],
  ['sol', 'base', 'SOLUSDT SOLUSDC'],
  ['bit', 'partial', 'BTCUSDT'],
  ['usdc', 'partial', 'SOLUSDC'],
  [' / - ', 'empty', ''],
  ['doge', 'none', ''],
])('“%s” is found as %s: %s', (query, level, candidates) => {
  // SOLUSDT is watched and so precedes SOLUSDC, despite the alphabet.
  expect(resolvePairQuery(query, catalog, ['solusdt'])).toEqual({
    level,
    candidates: candidates.split(' ').filter(Boolean),
  });
});
