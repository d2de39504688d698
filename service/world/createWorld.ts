import { toMs, type UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { createAccount } from './createAccount';
import { createInbox } from './createInbox';
import { startingHoldings } from './startingHoldings';

interface WorldOptions {
  readonly prices: Prices;
  /** The users who have traded before. */
  readonly traders: readonly string[];
  /** Sends an event to a user's open pages. */
  readonly tell: (user: string, event: { readonly type: string }) => void;
}

/** What goes on by itself while time passes. */
export interface Living {
  /** Lets everything happen that the market brought since the last call, up to this moment. */
  advance(to: UnixSeconds): void;
}

export type World = ReturnType<typeof createWorld>;

const TICK_MS = 1000;

/** What the users own and run. It begins for each of them when somebody first looks, and then goes on by itself. */
export function createWorld({ prices, traders, tell }: WorldOptions) {
  const owners = new Map<string, ReturnType<typeof begin>>();

  function begin(user: string) {
    const tellUser = (event: { readonly type: string }) => tell(user, event);
    const inbox = createInbox(() => toMs(prices.now()));
    const account = createAccount(
      prices,
      traders.includes(user) ? startingHoldings(prices) : { positions: [], orders: [] },
      tellUser,
    );
    const living: readonly Living[] = [];
    return { inbox, account, living };
  }

  /** Everything of a user as it is now. */
  function of(user: string) {
    const owned = owners.get(user) ?? begin(user);
    owners.set(user, owned);
    for (const part of owned.living) part.advance(prices.now());
    return owned;
  }

  const ticks = setInterval(() => {
    for (const user of owners.keys()) of(user);
  }, TICK_MS);
  ticks.unref();

  return {
    of,
    reset: (): void => owners.clear(),
    stop: (): void => clearInterval(ticks),
  };
}
