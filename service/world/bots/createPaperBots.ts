import type { UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { type AccountState, createExecution } from '#service/world/exchange/createExecution';
import type { Wallet } from '#service/world/exchange/OpenPosition';

interface PaperOptions {
  readonly prices: Prices;
  /** When they begin, or what they go on from. */
  readonly since: UnixSeconds | AccountState;
  readonly newId?: (at: UnixSeconds) => string;
}

/** Bots that trade with nothing, at the prices of the real market. Nobody is told of what becomes of them. */
export function createPaperBots(options: PaperOptions) {
  const { book, bots, advance, now, state } = createExecution({ ...options, tell: () => {}, notify: () => {} });
  return {
    ...bots,
    advance,
    now,
    state,
    /** The money that the owner of a new bot imagines. Each has its own. */
    walletOf: (exchange: string, amount: number): Wallet => book.openWallet(exchange, 'manual', amount, now()),
    /** What was there at first, and what is there now. */
    startEquity: ({ wallet }: { readonly wallet: Wallet }): number => book.depositsOf(wallet).toNumber(),
  };
}
