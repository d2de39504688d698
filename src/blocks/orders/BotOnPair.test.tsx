// @vitest-environment happy-dom
import { afterEach, expect, test } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { symbolUsageQuery } from '#core/data/bots/builderQueries';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import type { SymbolUsage } from '#records/botControl';
import type { ExchangeCredential } from '#records/exchangeKeys';
import { BotOnPair } from './BotOnPair';

/**
 * A manual position is open in each case, so the row "no bot" also shows that this alone brings no
 * warning.
 */
const free: SymbolUsage = { manual_open: true, dca_active: false, grid_active: false };
const grid = { ...free, grid_active: true };
const key: ExchangeCredential = {
  exchange: 'bybit',
  mode: 'live',
  slot_type: 'single_or_manual',
  api_key_tail: 'x7Kq',
  has_passphrase: false,
  last_known_status: null,
  last_used_at: null,
  account_mode: 'shared',
};
/**
 * Beside `key` this gives the bots an account of their own. Alone it is the only key there is, and
 * the warning is expected again.
 */
const ofBots: ExchangeCredential = { ...key, slot_type: 'bot', account_mode: 'split' };

afterEach(async () => {
  // The page goes first, so that no mounted component is watching the queries when their cache is
  // emptied. Without the emptying, a case that leaves an answer out would find the one of an
  // earlier case.
  await clearPage();
  queryClient.clear();
});

// A null stands for an answer that isn't put in the cache. No warning is expected then, since
// neither keys nor usage are enough by themselves.
test.each<[string, readonly ExchangeCredential[] | null, SymbolUsage | null, string]>([
  ['a grid bot on the account of the order', [key], grid, 'grid bot di BTCUSDT'],
  ['a DCA bot there', [key], { ...free, dca_active: true }, 'DCA bot di BTCUSDT'],
  ['no bot', [key], free, ''],
  ['a bot on an account of its own', [key, ofBots], grid, ''],
  ["a bot on the only key, which is the bots'", [ofBots], grid, 'grid bot di BTCUSDT'],
  ['keys that are still loading', null, grid, ''],
  ['an answer that is still missing', [key], null, ''],
])('an order warns of a bot on its pair only where it would be refused: %s', async (_, items, usage, warning) => {
  stubService({});
  if (items) queryClient.setQueryData(credentialsQuery().queryKey, { items });
  if (usage) queryClient.setQueryData(symbolUsageQuery('bybit', 'BTCUSDT').queryKey, usage);
  const { page } = await draw(<BotOnPair pair="BTCUSDT" exchange="bybit" />);
  expect(page.textContent).toContain(warning);
  // Needed beside the check above, because any text contains the empty string and the cases
  // without a warning would pass with one on the page.
  expect(page.textContent === '').toBe(warning === '');
});
