// @vitest-environment happy-dom
import { afterEach, expect, test } from 'vitest';
import { queryClient } from '#core/query/queryClient';
import type { ExchangeCredential } from '#records/exchangeKeys';
import { credentialsQuery } from './exchangeKeys';
import { keyMode } from './keyMode';

/**
 * The user's key is DEMO and the bots' key LIVE, so the mode alone tells which of them was chosen.
 */
const key: ExchangeCredential = {
  exchange: 'bybit',
  mode: 'demo',
  slot_type: 'single_or_manual',
  api_key_tail: 'x7Kq',
  has_passphrase: false,
  last_known_status: null,
  last_used_at: null,
  account_mode: 'shared',
};
const ofBots: ExchangeCredential = { ...key, slot_type: 'bot', mode: 'live', account_mode: 'split' };

// `keyMode` reads the shared cache, so keys left there would decide the next case.
afterEach(() => queryClient.clear());

// The last two columns are the modes expected for the user and for a bot. The bots' key alone is
// set to `demo` because LIVE is also the answer for no key at all, and would not show that the
// user falls back to it.
test.each<[string, readonly ExchangeCredential[] | null, string, string]>([
  ['one key for everything', [key], 'DEMO', 'DEMO'],
  ['a second key for bots', [key, ofBots], 'DEMO', 'LIVE'],
  ['a second key that bots no longer use', [key, { ...ofBots, account_mode: 'shared' }], 'DEMO', 'DEMO'],
  ["the bots' key alone", [{ ...ofBots, mode: 'demo' }], 'DEMO', 'DEMO'],
  ["another exchange's key", [{ ...key, exchange: 'okx' }], 'LIVE', 'LIVE'],
  ['keys that are still loading', null, 'LIVE', 'LIVE'],
])('a question about money names the mode of the key that is used: %s', (_, items, user, bot) => {
  if (items) queryClient.setQueryData(credentialsQuery().queryKey, { items });
  expect([keyMode('bybit', 'user'), keyMode('bybit', 'bot')]).toEqual([user, bot]);
});

// The bot's own slot wins over the account mode: on a `split` account new bots would use the LIVE
// key, but one with the slot `single_or_manual` stays on DEMO.
test.each([
  ['split', 'single_or_manual', 'DEMO'],
  ['shared', 'bot', 'LIVE'],
] as const)('on an account that is now %s, a bot with the slot %s has the mode %s', (account_mode, slot, mode) => {
  queryClient.setQueryData(credentialsQuery().queryKey, { items: [key, { ...ofBots, account_mode }] });
  expect(keyMode('bybit', 'bot', slot)).toBe(mode);
});
