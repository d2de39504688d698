import type { Prices } from '#service/prices/createPrices';
import { type Account, createAccount, type TradeEvent } from './createAccount';
import { startingHoldings } from './startingHoldings';

interface WorldOptions {
  readonly prices: Prices;
  /** The users who have traded before. */
  readonly traders: readonly string[];
  /** Sends an event to a user's open pages. */
  readonly tell: (user: string, event: TradeEvent) => void;
}

export type World = ReturnType<typeof createWorld>;

/** What the users own and run at the exchanges. Each part of it begins when somebody first looks. */
export function createWorld({ prices, traders, tell }: WorldOptions) {
  const accounts = new Map<string, Account>();

  return {
    accountOf(user: string): Account {
      const known = accounts.get(user);
      if (known) return known;
      const holdings = traders.includes(user) ? startingHoldings(prices) : { positions: [], orders: [] };
      const account = createAccount(prices, holdings, (event) => tell(user, event));
      accounts.set(user, account);
      return account;
    },
    reset: (): void => accounts.clear(),
  };
}
