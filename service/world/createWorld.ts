import type { Prices } from '#service/prices/createPrices';
import { createAccount } from './createAccount';
import { startingHoldings } from './startingHoldings';

interface WorldOptions {
  readonly prices: Prices;
  /** The users who have traded before. */
  readonly traders: readonly string[];
  /** Sends an event to a user's open pages. */
  readonly tell: (user: string, event: { readonly type: string }) => void;
}

export type World = ReturnType<typeof createWorld>;

/** What the users own and run. It begins for each of them when somebody first looks. */
export function createWorld({ prices, traders, tell }: WorldOptions) {
  const owners = new Map<string, ReturnType<typeof begin>>();

  const begin = (user: string) => ({
    account: createAccount(
      prices,
      traders.includes(user) ? startingHoldings(prices) : { positions: [], orders: [] },
      (event) => tell(user, event),
    ),
  });

  return {
    of(user: string) {
      const owned = owners.get(user) ?? begin(user);
      owners.set(user, owned);
      return owned;
    },
    reset: (): void => owners.clear(),
  };
}
